import {
  type Action,
  Component,
  call,
  delay,
  easeIn,
  easeOut,
  fadeIn,
  fadeTo,
  forever,
  type Label,
  opacityAtOnce,
  type Point,
  repeat,
  rotateBy,
  rotateTo,
  type SceneNode,
  type Sprite,
  scaleAtOnce,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';
import { DuDoreingResPath } from '../../framework/sound/DuDoreingResPath.ts';
import { Fish } from '../core/Fish.ts';
import { field } from '../core/field.ts';
import { playSound } from '../core/shortcuts.ts';
import { GoldDishEnumType } from './GoldDishEnumType.ts';

const { DishNormal, DishBoss1, DishBoss4, DishBulletSkill } = GoldDishEnumType;

/** Vertical position of the number on a plate, measured from the plate's center. `scoreHeights` has the exceptions. */
const SCORE_Y = -3;
const scoreHeights: Partial<Record<GoldDishEnumType, number>> = { [DishBoss4]: -15, [DishBulletSkill]: -50 };

/** Distances from a plate's center to its edges. For the upper edge, normal plates use `UP`, all others `BOSS_UP`. */
const [SIDE, DOWN, BOSS_UP, UP] = [202, 96, 224, 128];
const PLANE_RADIUS = 90;

/** Returns a position for the plate: near the destroyed target and, if possible, not over the player's plane. */
function placeFor(kill: Point, up: number): Point {
  const { x, y } = field.keepOnScreen(kill, SIDE, up, DOWN);
  const plane = Fish.GetCurrentGameRoot().GetFishGunManager().GetMainPlayerScreenGunPos();
  const [above, below] = [plane.y + PLANE_RADIUS + DOWN, plane.y - PLANE_RADIUS - up];
  if (Math.abs(x - plane.x) >= SIDE + PLANE_RADIUS || y >= above || y <= below) return { x, y };
  const free = [above, below].filter(
    (other) => field.keepOnScreen({ x, y: other }, SIDE, up, DOWN).y === other,
  );
  free.sort((one, other) => Math.abs(one - y) - Math.abs(other - y));
  return { x, y: free[0] ?? y };
}

const flash = sequence(scaleAtOnce(0.8), opacityAtOnce(255), together(scaleTo(0.3, 4), fadeTo(0.3, 0)));
const rock = forever(sequence(rotateTo(0.1, 15), rotateTo(0.2, -15), rotateTo(0.1, 0)));
const ROUNDS = 4;
const turning = (size: number, angle: number): Action =>
  repeat(
    sequence(
      scaleAtOnce(0.7),
      opacityAtOnce(255),
      together(scaleTo(0.5, size), fadeTo(0.5, 0, easeIn), rotateBy(0.5, angle)),
    ),
    ROUNDS,
  );
/** Actions of the two lights on the plate, which turn in opposite directions. */
const turns = [turning(1.4, -270), turning(1.2, 270)];

/** Plate that shows how much gold a large target has paid. */
export class KyGetGoldDishNode extends Component {
  static override readonly className: string = 'KyGetGoldDishNode';

  // set by the template
  dishBg!: SceneNode;
  dishBgSpr!: Sprite;
  scaleLight!: Sprite;
  scrollLightArr: SceneNode[] = [];
  dishScore!: Label;

  DisplayGetGoldDish(nType: GoldDishEnumType, nGold: number, pos: Point, fDelay: number, over: () => void) {
    const { node, dishBg, dishScore } = this;
    node.active = true;
    const frameOf = (part: string, type: number) =>
      KyAtlasCached.GetSpriteFrame(`zaderuve_dish_boss_${part}_type_${type}`);
    this.dishBgSpr.frame = frameOf('bg', nType);
    this.scaleLight.frame = frameOf('light', nType === DishNormal ? DishBoss1 : nType);
    dishScore.text = nGold;
    dishScore.node.y = scoreHeights[nType] ?? SCORE_Y;
    for (const part of [this.scaleLight.node, dishScore.node, ...this.scrollLightArr]) part.opacity = 0;
    dishBg.scale = 0;
    dishBg.opacity = 0;
    dishBg.runAction(
      sequence(
        delay(fDelay),
        call(() => {
          // calculated only now, because the plane may have moved during the delay
          const { x, y } = placeFor(pos, nType === DishNormal ? UP : BOSS_UP);
          node.setPosition(x, y);
          playSound(DuDoreingResPath.Sound_Wheel);
        }),
        scaleAtOnce(5),
        // the plate is very large at first, so it starts transparent: otherwise, it would hide the fight
        together(scaleTo(0.2, 1), fadeIn(0.2)),
        call(() => this.RunDishLight()),
        delay(0.5 * ROUNDS),
        scaleTo(0.2, 1.4, 1.4, easeOut),
        scaleTo(0.1, 0),
        call(() => {
          this.#rest();
          over();
        }),
      ),
    );
  }

  RunDishLight() {
    this.scaleLight.node.runAction(flash);
    this.dishScore.node.opacity = 255;
    this.dishScore.node.runAction(rock);
    for (const [i, light] of this.scrollLightArr.entries()) {
      light.angle = KyGameUtils.GetRandNum(90, 270);
      light.runAction(turns[i]);
    }
  }

  #rest() {
    this.dishScore.node.stopAllActions();
    this.dishScore.node.angle = 0;
    this.node.active = false;
  }
}
