/*
 * Builds one cell of the bag's grid and then shows either a slot or an empty place in it. The
 * nodes are created once in build, and show only changes their content, so the same cell can be
 * given another slot later. The click handler is registered once as well and reads the cell's
 * current slot at the moment of the click.
 */
import { Button, Component, type Label, type SceneNode, type Sprite } from '../../engine/index.ts';
import { frame, group, picture, prize, prizeHeading } from '../widgets/frames/index.ts';
import type { GridCell } from '../widgets/GridList.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import type { BagSlot } from './BagSlot.ts';
import { itemTexts } from './itemTexts.ts';

/**
 * Larger than SIZE by 12 in both directions, which leaves a gap between neighbouring cards.
 */
export const PITCH = { width: 168, height: 192 };
const SIZE = { width: 156, height: 180 };

/** A cell of the bag, which can be empty. */
export class TBagCell extends Component implements GridCell<BagSlot> {
  static override readonly className: string = 'TBagCell';

  ground!: Sprite;
  button!: Button;
  /** Icon, name and count of the item. Hidden while the cell is empty. */
  contents!: SceneNode;
  iconSprite!: Sprite;
  nameLabel!: Label;
  countLabel!: Label;
  slot: BagSlot | null = null;

  static build(node: SceneNode, open: (slot: BagSlot) => void) {
    const cell = node.addComponent(new TBagCell());
    cell.ground = picture(node, 'card', 0, 0, SIZE);
    cell.button = cell.ground.node.addComponent(new Button());
    cell.button.pressScale = 0.95;
    cell.button.onClick(() => {
      if (cell.slot) open(cell.slot);
    });
    cell.contents = group(cell.ground.node, 0, 0, SIZE.width, SIZE.height);
    const { icon, count } = prize(cell.contents, { headed: true });
    cell.iconSprite = icon;
    cell.countLabel = count;
    cell.nameLabel = prizeHeading(cell.contents);
    return cell;
  }

  show(slot: BagSlot | null) {
    this.slot = slot;
    // An empty cell keeps its card, with another frame and an opacity of 110 instead of 255, so
    // its place in the grid stays visible.
    this.ground.frame = frame(slot ? 'card' : 'card-done');
    this.ground.node.opacity = slot ? 255 : 110;
    this.button.interactable = slot !== null;
    this.contents.active = slot !== null;
    // The icon and labels keep their old content here, which isn't visible because contents is
    // inactive.
    if (!slot) return;
    this.iconSprite.frame = itemFrame(slot.item_id);
    this.nameLabel.text = itemTexts(slot.dicVo).name;
    this.countLabel.text = slot.count;
  }
}
