import storm from '../../resources/animation/RoomFrozenAnim/FightPlane_Ele_Sphere.ts';
import rageTemplate from '../../resources/prefab/AnimationNode/PowerUp_Plane_Yellow.ts';
import levelTemplate from '../../resources/prefab/FishingEffect/zaderuve_room_plane_lv.ts';
import stormTemplate from '../../resources/prefab/FishingRoom/FightPlane_Ele_Sphere.ts';
import middleIce from '../../resources/prefab/FishingRoom/KyRoomFrozenEff/Fishing_fish_207_1_ele.ts';
import bossIce from '../../resources/prefab/FishingRoom/KyRoomFrozenEff/Fishing_fish_402_ele.ts';
import { ClipPlayer, Component, type Frame, SceneNode, Sprite } from '../../src/engine/index.ts';
import { Ky } from '../../src/framework/Ky.ts';
import { DuDoreingEvent } from '../../src/game/core/DuDoreingEvent.ts';
import { DuDoreLvNode } from '../../src/game/effects/DuDoreLvNode.ts';
import { KyNormalAniAppearManager } from '../../src/game/effects/KyNormalAniAppearManager.ts';
import { Pool } from '../../src/game/effects/Pool.ts';
import type { DuDore } from '../../src/game/targets/DuDore.ts';
import type { Fleet } from './Fleet.ts';

/** Seconds from one use of the rage skill to the next. */
const RAGE = 9;
export const STORM = { period: 4, life: 1.5 };
/** Seconds after which the ice moves to other targets. */
const ICE = 7;
/** Number of targets that are frozen at the same time. */
const HELD = 6;
/** Number of targets that are hit again and again. */
const HIT = 20;
/** Seconds between hits. After a longer pause, the label with the target's level would disappear. */
const HIT_PERIOD = 0.45;

/** Shows the effects of the two skills, rage and storm, and the labels that appear when targets are hit. */
export class Skills extends Component {
  static override readonly className = 'Skills';

  readonly rage = rageTemplate.build();
  readonly storm = new SceneNode('storm');
  readonly ice = Array.from({ length: HELD }, (_, i) => (i === 0 ? bossIce : middleIce).build());
  readonly #levels = new Pool(() => levelTemplate.build().getComponent(DuDoreLvNode) as DuDoreLvNode);

  constructor(readonly fleet: Fleet) {
    super();
  }

  override onLoad() {
    const { fish } = this.fleet;
    this.#showLevels();
    this.node.addChild(this.rage).setPosition(375, 260);
    const rage = this.rage.getComponent(KyNormalAniAppearManager) as KyNormalAniAppearManager;
    this.#repeat(RAGE, () => rage.ShowEffect());

    // uses only the panel's nodes, because its class needs a real room
    for (const part of [...stormTemplate.build().children]) {
      part.detach();
      this.storm.addChild(part);
    }
    const player = this.storm.addComponent(new ClipPlayer([storm()]));
    this.node.addChild(this.storm).setPosition(375, 667);
    this.#repeat(STORM.period, () => {
      this.storm.active = true;
      player.play('FightPlane_Ele_Sphere');
      this.scheduleOnce(() => {
        this.storm.active = false;
      }, STORM.life);
    });

    let first = 0;
    this.#repeat(ICE, () => {
      first = (first + HELD) % fish.length;
      const held = fish.slice(first, first + HELD);
      for (const [i, shell] of this.ice.entries()) {
        shell.detach();
        held[i].addChild(shell, 99);
        shell.getComponent(ClipPlayer)?.play(shell.name);
      }
      this.fleet.held = new Set(held);
    });
    this.#repeat(HIT_PERIOD, () => {
      for (const target of fish.slice(-HIT)) target.BeShot();
    });
  }

  levels() {
    return this.fleet.fish.flatMap(({ lvNode }) => (lvNode ? picturesOf(lvNode) : []));
  }

  #repeat(period: number, run: () => void) {
    run();
    this.schedule(run, period);
  }

  #showLevels() {
    const events = Ky.KyGameWorld.GetEventComponent();
    const show = (_event: number, fish: DuDore) => {
      const label = this.#levels.take();
      label.SetBindFishAndShow(fish);
      fish.SetLvNode(label.node);
    };
    const hide = (_event: number, node: SceneNode) => {
      node.active = false;
      this.#levels.giveBack(node.getComponent(DuDoreLvNode) as DuDoreLvNode);
    };
    events.AddListener(show, DuDoreingEvent.EVENT_SHOW_FISH_LV_LABEL, 'bench:show', this);
    events.AddListener(hide, DuDoreingEvent.EVENT_REMOVE_FISH_LV_LABEL, 'bench:hide', this);
  }
}

/** Returns the pictures of a node and its descendants. */
export function picturesOf(node: SceneNode) {
  const pictures: { frame: Frame; blend: Sprite['blend'] }[] = [];
  node.forEach((part) => {
    const { frame, blend } = part.getComponent(Sprite) ?? {};
    if (frame && blend) pictures.push({ frame, blend });
  });
  return pictures;
}
