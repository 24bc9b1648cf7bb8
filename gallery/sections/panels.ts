import {
  Component,
  escapeMarkup,
  Label,
  type SceneNode,
  screen,
  timers,
  world,
} from '../../src/engine/index.ts';
import { KyTimeUtil } from '../../src/framework/clock/KyTimeUtil.ts';
import { KyModNamS } from '../../src/framework/data/KyModNamS.ts';
import { KyEventType } from '../../src/framework/events/KyEventType.ts';
import { Ky } from '../../src/framework/Ky.ts';
import { KyUIIDDefine } from '../../src/framework/panels/KyUIIDDefine.ts';
import type { PlainPanel, ShownPanel } from '../../src/framework/panels/ShownPanel.ts';
import { KyAtlasCached } from '../../src/framework/resources/KyAtlasCached.ts';
import { add, button, text } from '../kit.ts';
import type { Section } from '../Section.ts';
import { connection, Framework } from '../trial.ts';

const {
  FISHING_UITYPE_VIP_INFO: FIRST,
  FISHING_UITYPE_WORLD_START: SECOND,
  FISHING_UITYPE_COMMON_BAG: NORMAL,
  FISHING_UITYPE_COMMON_NOTICE: NOTICE,
  FISHING_UITYPE_COMMON_SERVER: SERVICE,
  FISHING_UITYPE_COMMON_COMMONBOX: BOX,
} = KyUIIDDefine;

const events = () => Ky.KyGameWorld.GetEventComponent();
const show = (...panel: ShownPanel) => events().SendEvent(KyEventType.EVENT_UI_SHOW_VIEW, ...panel);
const hide = (id: KyUIIDDefine) => events().SendEvent(KyEventType.EVENT_UI_HIDE_VIEW, id);
const remove = (id: KyUIIDDefine) => events().SendEvent(KyEventType.EVENT_UI_REMOVE_VIEW, id);
const box: typeof Ky.KyUIWorldShowCommonPopBox = (...values) => Ky.KyUIWorldShowCommonPopBox(...values);
const toast = (content: string) => Ky.KyUIWorldShowCommonTips(content);
const later = (seconds: number, action: () => void) => setTimeout(action, seconds * 1000);
const notice = (title: string, content: string, more = {}, stays = false) =>
  show(NOTICE, [{ title, text: content, ...more }, stays]);

const NAME = escapeMarkup('<color=#ff0000>A&B');

function wait(seconds: number | null) {
  Ky.FishingNetMask.ShowMask('gallery', true);
  if (seconds !== null) later(seconds, () => Ky.FishingNetMask.HideMask('gallery'));
}

/** Tries to open a panel several times, while its files are held back or refused. */
function openSlowly(state: 'held' | 'refused', seconds: number) {
  connection.state = state;
  for (let i = 0; i < 5; i++) show(FIRST);
  later(seconds, () => {
    connection.state = 'open';
  });
}

function openAll() {
  const panels = Ky.KyGameWorld.GetUIComponent();
  const ids = Object.values(KyUIIDDefine).filter((id) => typeof id === 'number');
  for (const id of ids) if (!panels.CanShowUI(id)) show(id as PlainPanel);
}

let group = '';
function goTo(next: string) {
  const resources = Ky.KyGameWorld.GetResourceComponent();
  resources.LoadPlistModuleByModuleName(next);
  if (group) resources.ReleasePlistModuleByModuleName(group);
  group = next;
  resources.StartLoadLoadingViewRes();
}

function goAround(times: number) {
  goTo(times % 2 ? 'room1' : 'fishing_world_ui_plist');
  if (times > 0) later(0.3, () => goAround(times - 1));
}

function openOften(times: number) {
  if (times === 0) return;
  box(`${times}`);
  later(0.02, () => {
    remove(BOX);
    openOften(times - 1);
  });
}

function switchSound(kind: 'music' | 'effects') {
  const audio = Ky.KyGameWorld.GetAudioComponent();
  if (kind === 'music') {
    const on = !audio.GetMusicCanPlay();
    audio.StopMusic();
    audio.SetMusicCanPlay(on);
    audio.SetBackgroundMusicVolume(on ? 1 : 0);
    if (on) audio.PlayMusic('zaderuve_lobby');
  } else {
    const on = !audio.GetSoundEffectCanPlay();
    audio.SetSoundEffectCanPlay(on);
    audio.SetEffectsVolume(on ? 1 : 0);
  }
}

/** Shows the text that is stored for a user on this device, then stores another one. */
function play(user: number) {
  (Ky.KyGameWorld as Framework).user = user;
  const stored = Ky.KyGameWorld.GetDataComponent().GetDataModule(KyModNamS.LocalStorageData);
  toast(String(stored?.GetLocalData('GALLERY', true, true) || 'nothing'));
  stored?.SetLocalData('GALLERY', `stored by ${user}`, true, true);
}

const cases: Record<string, () => void> = {
  'Box: text': () => box('网络不稳定，请稍后再试'),
  'Box: question': () =>
    box(
      '不再玩一会儿吗？\n下一炮可能就是爆机?',
      () => toast('返回大厅'),
      () => toast('继续游戏'),
      null,
      '返回大厅',
      '继续游戏',
    ),
  'Box: 5 seconds': () => box('即将返回大厅', () => toast('返回大厅'), 1, 5),
  'Box: two boxes': () => box('第一个', () => box('第二个', () => toast('第二个'), 2)),
  'Box: a name': () => box(NAME),
  'Toast: a name': () => toast(NAME),
  'Toast: two': () => {
    toast('第一个');
    later(1, () => toast('第二个'));
  },
  'Held for 12 s': () => openSlowly('held', 12),
  'Refused for 5 s': () => openSlowly('refused', 5),
  Canceled: () => {
    openSlowly('held', 5);
    later(1, () => remove(FIRST));
  },
  'Wait 0.2 s': () => wait(0.2),
  'Wait 3 s': () => wait(3),
  'Wait forever': () => wait(null),
  'Wait and box': () => {
    wait(8);
    box('可以按');
  },
  'Show 甲': () => show(FIRST),
  'Hide 甲': () => hide(FIRST),
  'Remove 甲': () => remove(FIRST),
  'Show 丙 乙 甲': () => {
    show(FIRST);
    show(SECOND);
    show(NORMAL);
  },
  'All others': openAll,
  'To the hall': () => goTo('fishing_world_ui_plist'),
  'To room 1': () => {
    goTo('room1');
    show(FIRST);
  },
  '20 changes': () => goAround(20),
  'Music on, off': () => switchSound('music'),
  'Effects on, off': () => switchSound('effects'),
  'Play as user 1': () => play(1),
  'Play as user 2': () => play(2),
  'Notice: 50': () => notice('公告', '云'.repeat(50)),
  'Notice: 500 lines': () =>
    notice('用户协议', Array.from({ length: 500 }, (_, i) => `第${i + 1}条`).join('\r\n')),
  'Notice: 10 s': () => {
    const now = KyTimeUtil.GetServerDateSeconds();
    notice('停服维护', '十秒后结束', { atype: 0, write_time: now, end_time: now + 10 }, true);
  },
  Service: () => show(SERVICE),
  'A box 1000 times': () => openOften(1000),
};

/** Shows the numbers of nodes, listeners and other objects. If one of them keeps growing, something isn't released. */
class Counts extends Component {
  static override readonly className = 'Counts';

  override onLoad() {
    const label = text(this.node, '', 0, 0, 'strong');
    label.set({ size: 20 });
    const count = () => {
      let nodes = 0;
      world.root.forEach(() => {
        nodes++;
      });
      const { mapListeners } = Ky.KyGameWorld.GetEventComponent();
      const listeners = [...mapListeners.values()].reduce((sum, list) => sum + list.length, 0);
      // freed textures leave gaps in the renderer's list
      const textures = screen.renderer?.texture.managedTextures.filter(Boolean).length;
      const atlases = KyAtlasCached.arrAtlas.length;
      const counts = { nodes, listeners, timers: timers.count, textures, atlases, files: connection.state };
      label.text = Object.entries(counts)
        .map((pair) => pair.join(' '))
        .join('  ');
    };
    this.schedule(count, 0.5);
  }
}

function addButton(
  parent: SceneNode,
  title: string,
  x: number,
  y: number,
  click: () => void,
  tone?: 'coral',
) {
  const { label } = button(parent, title, x, y, { tone, width: 230, click });
  label?.getComponent(Label)?.set({ style: 'light', size: 24 });
}

const panels: Section = {
  name: 'panels',
  title: 'Panels',
  async build(page) {
    const scene = page.parent as SceneNode;
    const [x, y] = [screen.width / 2, screen.height / 2];
    const app = new Framework();
    app.ui = add(scene, x, y, screen.width, screen.height);
    app.ui.name = 'ui';
    // these buttons are above everything else, so that panels can't cover them
    const top = add(scene, x, screen.height - 44);
    top.zIndex = 2;
    await new Promise<void>((resolve) => {
      app.ready = resolve;
      add(scene, 0, 0).addComponent(app);
    });
    add(top, 0, -58).addComponent(Counts);
    (['open', 'held', 'refused'] as const).forEach((state, i) => {
      const click = () => {
        connection.state = state;
      };
      addButton(top, state, (i - 1) * 238, -120, click, 'coral');
    });
    Object.entries(cases).forEach(([title, click], i) => {
      addButton(page, title, ((i % 3) - 1) * 238, -180 - Math.floor(i / 3) * 88, click);
    });
  },
};
export default panels;
