import { Component, type Label, type Sprite } from '../../engine/index.ts';
import { KyAtlasCached } from '../../framework/resources/KyAtlasCached.ts';

/** Explains the skill of a companion. Not used in the game yet. */
export class DuDoreingPetTipsPanel extends Component {
  static override readonly className: string = 'DuDoreingPetTipsPanel';

  timeLabel!: Label;
  sprite!: Sprite;

  SetSpriteFrame(skill: number) {
    this.sprite.frame = KyAtlasCached.GetSpriteFrame(`fishing_mainview_pet_skillGuide_tips${skill}`);
  }
}
