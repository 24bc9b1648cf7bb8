import {
  delay,
  fadeIn,
  fadeOut,
  moveBy,
  type RichText,
  type Sprite,
  scaleTo,
  sequence,
  together,
} from '../../engine/index.ts';
import { KyUILogic } from '../../framework/panels/KyUILogic.ts';
import { DuDoreingCommonTips } from './DuDoreingCommonTips.ts';

const NARROWEST = 550;
const MARGIN = 50;
const DURATION = 2.7;
const GROW_SECONDS = 0.1;
const FADE_SECONDS = 0.5;

/** The game's only toast. A new text replaces the current one. */
export class DuDoreingCommonTipsLogic extends KyUILogic {
  static override readonly className: string = 'DuDoreingCommonTipsLogic';

  // set by the template
  sprTipsBg!: Sprite;
  labelTipsWorld!: RichText;

  /** Seconds since the toast appeared. */
  nLastTime = 0;
  bEnabled = false;

  override onLoad() {
    super.onLoad();
    DuDoreingCommonTips.tipsNode = this.node;
    this.node.active = false;
  }

  ShowTipsContent(strContent: string) {
    this.bEnabled = true;
    this.nLastTime = 0;
    this.labelTipsWorld.text = `<b>${strContent}</b>`;
    const { width } = this.labelTipsWorld.node;
    this.sprTipsBg.node.width = width < NARROWEST ? NARROWEST : width + 2 * MARGIN;
    this.node.stopAllActions();
    this.node.scale = 0.6;
    this.node.runAction(
      sequence(
        together(scaleTo(GROW_SECONDS, 1.3), fadeIn(GROW_SECONDS)),
        scaleTo(GROW_SECONDS, 1),
        delay(DURATION - 2 * GROW_SECONDS - FADE_SECONDS),
        together(fadeOut(FADE_SECONDS), moveBy(FADE_SECONDS, 0, 50)),
      ),
    );
  }

  override update(dt: number) {
    if (!this.bEnabled) return;
    this.nLastTime += dt;
    if (this.nLastTime < DURATION) return;
    this.bEnabled = false;
    this.node.active = false;
  }
}
