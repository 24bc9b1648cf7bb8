import { Component, type Label, SceneNode, ScrollView } from '../../src/engine/index.ts';
import { KyBaseListItem } from '../../src/game/shelf/KyBaseListItem.ts';
import { KyLabelAtlasSplitWithPoint } from '../../src/game/shelf/KyLabelAtlasSplitWithPoint.ts';
import { KyListViewCtrl } from '../../src/game/shelf/KyListViewCtrl.ts';
import { KyListViewParam } from '../../src/game/shelf/KyListViewParam.ts';
import { LabelChangeWithAction } from '../../src/game/shelf/LabelChangeWithAction.ts';
import { KyTableViewUtils } from '../../src/game/widgets/KyTableViewUtils.ts';
import { TableView } from '../../src/game/widgets/TableView.ts';
import { TableViewCell } from '../../src/game/widgets/TableViewCell.ts';
import { button, caption, picture, text } from '../kit.ts';
import type { Section } from '../Section.ts';

const WIDTH = 330;
const HEIGHT = 560;

const longlists: Section = {
  name: 'longlists',
  title: 'Long lists',
  build(page) {
    addTableView(page, -180);
    addListUtility(page, 180);
    addGrid(page, -180, -970);
    addNumbers(page, 180, -900);
  },
};
export default longlists;

class Row extends TableViewCell {
  label!: Label;

  override InitCellData(data: string) {
    this.label.text = data;
  }
}

class Item extends Component {
  label!: Label;

  Init(data: string) {
    this.label.text = data;
  }
}

class Tile extends KyBaseListItem {
  static override readonly className = 'Tile';
  label!: Label;

  override updateItem(index: number, listData: unknown[]) {
    super.updateItem(index, listData);
    this.label.text = String(listData[index]);
  }
}

const rows = (count: number) => Array.from({ length: count }, (_, i) => `第${i}行`);

/**
 * A card with a text and a button. `anchorY` is 0 if the card's position is at its lower edge, and 1 if it is at its
 * upper edge.
 */
function card<Kind extends Component & { label: Label }>(logic: Kind, anchorY: number): Kind {
  const node = new SceneNode('card');
  node.setSize(WIDTH - 10, 84);
  node.setAnchor(0.5, anchorY);
  const middle = (0.5 - anchorY) * 84;
  picture(node, 'card', 0, middle, WIDTH - 10, 84);
  logic.label = text(node, '', -70, middle, 'strong');
  let clicks = 0;
  const made = button(node, '领取', 80, middle + 4, {
    tone: 'mint',
    width: 130,
    click: () => {
      made.caption.text = `${++clicks}`;
    },
  });
  return node.addComponent(logic);
}

interface Commands {
  ResetItemData(rows: unknown[]): void;
  addItem(row: unknown): boolean;
  deleteItem(row: number): void;
  resetItemSize(row: number, height: number): void;
  getPosIndex(pos: number): number | null;
}

function addCommands(page: SceneNode, x: number, scroll: ScrollView, list: Commands, made: () => number) {
  const state = caption(page, '', x, -HEIGHT - 60);
  const tell = () => {
    const drawn = scroll.content.children.filter((cell) => cell.active && cell.drawn).length;
    state.text = `at ${Math.round(scroll.offset)}: ${made()} cells, ${drawn} drawn`;
  };
  scroll.node.on('scroll', tell);
  const middle = () => list.getPosIndex(scroll.offset + HEIGHT / 2) ?? 0;
  const commands: [string, () => unknown][] = [
    ['Top', () => scroll.scrollToTop(0.5)],
    ['End', () => scroll.scrollToEnd()],
    ['New', () => list.ResetItemData(rows(1000))],
    ['+ 1', () => list.addItem('新')],
    ['- 1', () => list.deleteItem(middle())],
    ['Gap', () => list.resetItemSize(middle(), 60)],
  ];
  commands.forEach(([name, run], i) => {
    const click = () => {
      run();
      tell();
    };
    button(page, name, x + ((i % 3) - 1) * 112, -HEIGHT - 110 - Math.floor(i / 3) * 76, {
      width: 106,
      click,
    });
  });
  tell();
}

function addTableView(page: SceneNode, x: number) {
  caption(page, 'TableView: rows keep their cell', x, -10);
  picture(page, 'well', x, -35 - HEIGHT / 2, WIDTH + 10, HEIGHT + 10);
  const list = TableView.build(WIDTH, HEIGHT);
  list.makeCell = () => card(new Row(), 0.5);
  list.cellDurationPos = { x: 0, y: 8 };
  list.node.setPosition(x, -35 - HEIGHT / 2);
  page.addChild(list.node);
  list.ResetItemData(rows(1000));
  addCommands(page, x, list, list, () => list.cellArr.length);
}

function addListUtility(page: SceneNode, x: number) {
  caption(page, 'KyTableViewUtils: items reused', x, -10);
  picture(page, 'well', x, -35 - HEIGHT / 2, WIDTH + 10, HEIGHT + 10);
  const scroll = ScrollView.build(WIDTH, HEIGHT);
  scroll.node.setPosition(x, -35 - HEIGHT / 2);
  page.addChild(scroll.node);
  const list = new KyTableViewUtils();
  list.Init(rows(1000), scroll, { build: () => card(new Item(), 1).node }, 8);
  addCommands(page, x, scroll, list, () => list.itemArr.length);
}

function addGrid(page: SceneNode, x: number, y: number) {
  picture(page, 'well', x, y, WIDTH + 10, 210);
  const param = new KyListViewParam();
  param.scrollView = ScrollView.build(WIDTH, 200);
  param.scrollView.node.setPosition(x, y);
  page.addChild(param.scrollView.node);
  param.compName = Tile.className;
  param.columnNum = 3;
  param.viewItem = {
    build() {
      const node = new SceneNode('tile');
      node.setSize(96, 84);
      picture(node, 'card', 0, 0, 96, 84);
      const tile = node.addComponent(new Tile());
      tile.label = text(node, '', 0, 0, 'strong');
      return node;
    },
  };
  const grid = new KyListViewCtrl();
  grid.InitListView(param);
  grid.SetListData(Array.from({ length: 500 }, (_, i) => i));
  const driver = new Component();
  driver.update = (dt) => grid.onUpdate(dt);
  page.addComponent(driver);
}

function addNumbers(page: SceneNode, x: number, y: number) {
  const grouped = text(page, '0', x, y, 'strong').node.addComponent(new KyLabelAtlasSplitWithPoint());
  grouped.Init(',');
  grouped.SetString(0);
  const plain = text(page, '0', x, y - 50, 'strong');
  const rolling = plain.node.addComponent(new LabelChangeWithAction());
  rolling.label = plain;
  rolling.Init('', 11, 0.1, true);
  const roll = (number: number) => () => {
    grouped.SetChangeString(number);
    rolling.SetChangeString(number);
  };
  button(page, '98765', x - 85, y - 120, { width: 160, click: roll(98765) });
  button(page, '0', x + 85, y - 120, { width: 160, click: roll(0) });
}
