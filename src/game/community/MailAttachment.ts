import { Component, type Label, Layout, type SceneNode, type Sprite } from '../../engine/index.ts';
import type { PBPlayerItemInfo } from '../../network/schema/World.ts';
import { group, picture, text } from '../widgets/frames/index.ts';
import { itemFrame } from '../widgets/itemFrame.ts';
import { attachmentText } from './mailTexts.ts';

const ICON = 52;

/** An attachment in a row of the mailbox. */
export class MailAttachment extends Component {
  static override readonly className: string = 'MailAttachment';

  iconSprite!: Sprite;
  countLabel!: Label;
  /** Check mark for claimed attachments. */
  attackMask!: SceneNode;

  static addTo(parent: SceneNode) {
    const node = group(parent, 0, 0, 0, ICON, 'attachment');
    node.addComponent(new Layout({ kind: 'row', gap: 4, fits: true }));
    const made = node.addComponent(new MailAttachment());
    made.iconSprite = picture(node, null, 0, 0, { width: ICON, height: ICON });
    made.attackMask = picture(made.iconSprite.node, 'icon-check', 4, 0, { width: 44, height: 44 }).node;
    made.countLabel = text(node, '', 0, 0, 'strong');
    return made;
  }

  show(item: PBPlayerItemInfo, isClaimed: boolean) {
    this.iconSprite.frame = itemFrame(item.item_id);
    this.countLabel.text = attachmentText(item);
    this.countLabel.set({ style: isClaimed ? 'done' : 'strong' });
    this.attackMask.active = isClaimed;
  }
}
