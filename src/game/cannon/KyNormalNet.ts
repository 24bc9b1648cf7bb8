import { ClipPlayer, type Point, SceneNode, Sprite } from '../../engine/index.ts';
import { KyGameUtils } from '../../framework/log/KyGameUtils.ts';
import { KyAnimationUtils } from '../../framework/panels/KyAnimationUtils.ts';
import { VIOLENT_SKLL } from '../data/TDicSkillVo.ts';

const HALF_TURN = 180;

/** The flash where a bullet hits. */
export class KyNormalNet extends SceneNode {
  static override readonly className: string = 'KyNormalNet';

  readonly #over: (net: KyNormalNet) => void;

  constructor(over: (net: KyNormalNet) => void) {
    super('net');
    this.#over = over;
    this.hidesByOpacity = true;
    this.addComponent(new Sprite(null, { blend: 'add' }));
    const player = this.addComponent(new ClipPlayer());
    player.events.on('finished', () => this.HideFishingNet());
  }

  InitFishingNetInfo({ x, y }: Point, nNetSkinType: number) {
    this.setPosition(x, y);
    this.angle = KyGameUtils.GetRandNum(0, HALF_TURN);
    this.active = true;
    const skin = nNetSkinType === VIOLENT_SKLL.VIOLENT_I ? nNetSkinType : 1;
    if (!KyAnimationUtils.PlayAnimationTimes(this, `zaderuve_shot_net_eff_${skin}`)) this.HideFishingNet();
  }

  HideFishingNet() {
    this.active = false;
    this.#over(this);
  }
}
