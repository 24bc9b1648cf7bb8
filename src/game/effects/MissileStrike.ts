import type { Point } from '../../engine/index.ts';
import { Ky } from '../../framework/Ky.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { sendEvent } from '../core/sendEvent.ts';
import { buildEffect } from './buildEffect.ts';
import { KyBulletSkillBombEff } from './KyBulletSkillBombEff.ts';
import { KyZaderuveBulletSkillEff } from './KyZaderuveBulletSkillEff.ts';
import { Pool } from './Pool.ts';

const MISSILE = 'fishing_room_bullet_skill_eff';
const IMPACT = 'fishing_room_bullet_Bomb_eff';
const isLoaded = (template: string) =>
  Boolean(Ky.KyGameWorld.GetResourceComponent().GetPrefabByName(template));

const Z_ORDER = 2;
const SPEED = 1000;
const START_Y = -200;
/** Where missiles explode. They fly straight up from below the screen. */
const lanes: readonly Point[] = [
  { x: 100, y: 600 },
  { x: 230, y: 900 },
  { x: 375, y: 1000 },
  { x: 520, y: 800 },
  { x: 650, y: 700 },
];
/** For each missile, an index of `lanes`. The missiles start in this order. */
const LANE_ORDER = [2, 0, 4, 1, 3, 0, 4, 1, 3];
const FIRST_LAUNCH = 1;
const LAUNCH_GAP = 0.2;
const BLINKS = 3;

/** Returns how many missiles are shown when the player uses `count` of them. */
function missilesFor(count: number) {
  if (count === 1) return 1;
  if (count <= 5) return 3;
  if (count <= 10) return 5;
  return count <= 50 ? 7 : 9;
}

/** Shows missiles that fly up one after the other and explode. The server decides what they hit. */
export class MissileStrike {
  readonly missiles = new Pool(() => buildEffect(MISSILE, KyZaderuveBulletSkillEff));
  readonly impacts = new Pool(() => buildEffect(IMPACT, KyBulletSkillBombEff));

  /** Calls `over` after the last explosion, or at once if the templates aren't loaded. */
  launch(count: number, over: () => void) {
    sendEvent(DuDoreingEvent.EVENT_SHOW_ROOM_FRAME_LIGHT, BLINKS);
    if (!isLoaded(MISSILE) || !isLoaded(IMPACT)) {
      over();
      return;
    }
    const order = LANE_ORDER.slice(0, missilesFor(count));
    for (const [i, lane] of order.entries()) {
      const isLast = i === order.length - 1;
      this.#fly(lanes[lane], FIRST_LAUNCH + i * LAUNCH_GAP, isLast ? over : () => {});
    }
  }

  #fly(end: Point, delay: number, over: () => void) {
    this.missiles.run((missile, landed) => {
      this.#addToField(missile);
      const start = { x: end.x, y: START_Y };
      missile.ShowEffectFly(delay, start, end, (end.y - START_Y) / SPEED, () => {
        landed();
        this.#explode(end, over);
      });
    });
  }

  #explode(place: Point, over: () => void) {
    this.impacts.run((impact, ended) => {
      impact.node.scale = 2;
      this.#addToField(impact);
      impact.ShowBulletBomb(place, () => {
        ended();
        over();
      });
    });
    sendEvent(DuDoreingEvent.EVENT_UI_ROOMBGUI_BG_SHANKE);
  }

  #addToField({ node }: KyZaderuveBulletSkillEff | KyBulletSkillBombEff) {
    if (!node.parent) sendEvent(DuDoreingEvent.EVENT_UI_SHOW_ONE_EFFECT_TO_SCENE, node, Z_ORDER);
  }
}
