import { Component, type Label } from '../../engine/index.ts';
import { KyUIIDDefine } from '../../framework/panels/KyUIIDDefine.ts';
import { openPanel } from '../core/openPanel.ts';

const DIGIT = 18;

/** The button of an item that can be used in rooms, with the number of items left. Not used in the game yet. */
export class KyUIFishingSkillNode extends Component {
  static override readonly className: string = 'KyUIFishingSkillNode';

  countLabel!: Label;
  skillType = 0;

  InitSkillNode(type: number) {
    this.skillType = type;
    this.node.on('touchend', () =>
      openPanel(KyUIIDDefine.FISHING_UITYPE_ROOM_USE_BULLET_SKILL, this.skillType),
    );
  }

  SetShowCount(count: number) {
    this.countLabel.text = count;
    this.countLabel.node.setPosition(41 - (String(count).length / 2) * DIGIT, -30);
  }
}
