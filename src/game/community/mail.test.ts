import { beforeEach, describe, expect, it, vi } from 'vitest';
import detailTemplate from '../../../resources/prefab/FishingWorld/fishing_worldMail_detail_panel.ts';
import mailboxTemplate from '../../../resources/prefab/FishingWorld/fishing_worldMail_panel.ts';
import cellTemplate from '../../../resources/prefab/FishingWorld/fishing_worldMailTitleCell_node.ts';
import { world } from '../../engine/index.ts';
import { KyEventType } from '../../framework/events/KyEventType.ts';
import { DuDoreingUIHelper } from '../core/DuDoreingUIHelper.ts';
import type { KyMaillData } from '../data/KyMaillData.ts';
import { openPanel, openPanelGame } from '../widgets/testBench.ts';
import { DuDoreingWorldMailPanelLogic } from './DuDoreingWorldMailPanelLogic.ts';
import { DuDoreingWorldMailTitleCellLogic } from './DuDoreingWorldMailTitleCellLogic.ts';
import { KyUIFishingWorldMailDetailLogic } from './KyUIFishingWorldMailDetailLogic.ts';
import { attachmentText, leftTimeText } from './mailTexts.ts';

// `SetNodeState` draws in grey, which needs a graphics card; fast tests have none
vi.spyOn(DuDoreingUIHelper, 'SetNodeState').mockImplementation(() => {});

const [MAILS, READ, CLAIM, DELETE] = [110007, 110008, 110009, 110010] as const;
const NOW = Date.parse('2024-03-20T10:00:00+08:00') / 1000;
const DAY = 86_400;
const missiles = (count: number) => [{ item_id: 12, count }];

let game: ReturnType<typeof openPanelGame>;

beforeEach(() => {
  game = openPanelGame(cellTemplate);
  game.login();
});

const receive = (mails: Partial<KyMaillData & { attachs: { item_id: number; count: number }[] }>[]) =>
  game.receive(MAILS, 'PbCsGamePlayerMailMsg', { login: false, mails });

const openMailbox = () => openPanel(mailboxTemplate, DuDoreingWorldMailPanelLogic);

/** Returns the visible cells, from top to bottom. */
const cellsOf = ({ tableView }: DuDoreingWorldMailPanelLogic) =>
  tableView.content.children
    .filter(({ active }) => active)
    .map((node) => node.getComponent(DuDoreingWorldMailTitleCellLogic) as DuDoreingWorldMailTitleCellLogic)
    .sort((one, other) => other.node.y - one.node.y);

it.each([
  [0, ''],
  [NOW + 2 * DAY, '剩余2天'],
  [NOW + DAY + 1, '剩余2天'],
  [NOW + DAY, '剩余24小时'],
  [NOW + 5400, '剩余2小时'],
  [NOW + 1, '剩余1小时'],
  [NOW - 1, '剩余0小时'],
])('for a mail that ends at %i, returns "%s"', (end, text) => expect(leftTimeText(end)).toBe(text));

it.each([
  [3, 105_000, '10.5'],
  [3, 100_000, '10'],
  [3, 13_500, '1.3'],
  [3, 999, '0'],
  [5, 15_000, '15000'],
])('shows the count of item %i: %i as %s', (item_id, count, text) =>
  expect(attachmentText({ item_id, count, expire_time: 0 })).toBe(text),
);

describe('the mailbox', () => {
  it('marks unclaimed mails, and hides its buttons if it is empty', () => {
    const panel = openMailbox();
    const buttons = () => [panel.getAllRewradBtn, panel.deleteAllMailBtn].map(({ node }) => node.active);
    expect([panel.sprNothingTips.active, buttons()]).toEqual([true, [false, false]]);
    receive([
      { id: 1, state: 1 },
      { id: 2, state: 2, attachs: missiles(2) },
    ]);
    panel.HandleMailChanged();
    panel.KyOnUpdate();
    expect([panel.sprNothingTips.active, buttons()]).toEqual([false, [true, true]]);
    expect(panel.getAllRewradBtn.interactable).toBe(false);
    const [read, claimed] = cellsOf(panel);
    expect([read.rewardNode.active, read.sprRedPoint.active]).toEqual([false, false]);
    expect(
      claimed.rewardItemNodeArr.map(({ countLabel, attackMask }) => [countLabel.text, attackMask.active]),
    ).toEqual([['2', true]]);
  });

  it('deletes expired mails before it shows the others', () => {
    receive([
      { id: 1, expired_time: NOW },
      { id: 2, expired_time: NOW + 1 },
      { id: 3, expired_time: NOW - 9 },
    ]);
    expect(openMailbox().mailMsgArr.map(({ id }) => id)).toEqual([2]);
  });

  it('claims all mails with one request, marks each new one as read, and updates its list once', () => {
    receive(Array.from({ length: 200 }, (_, i) => ({ id: i + 1, attachs: missiles(1) })));
    const panel = openMailbox();
    const rebuilt = vi.spyOn(panel, 'ShowMailView');
    panel.OnClickGetAllReward();
    expect(game.sent.filter((id) => id === READ)).toHaveLength(200);
    expect(game.sent.filter((id) => id === CLAIM)).toHaveLength(1);
    for (let frame = 0; frame < 3; frame++) panel.KyOnUpdate();
    expect(rebuilt).toHaveBeenCalledTimes(1);
  });

  it('keeps its scroll position and few cells while mails change', () => {
    receive(Array.from({ length: 200 }, (_, i) => ({ id: i + 1, attachs: missiles(1) })));
    const panel = openMailbox();
    for (const offset of [9000, 200, 28_000, 12_345]) panel.tableView.scrollTo(offset);
    expect(panel.tableView.content.children.length).toBeLessThan(12);
    const [, opened] = cellsOf(panel);
    const { mailData } = opened;
    const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    opened.OnClickMail();
    panel.KyOnUpdate();
    expect([panel.tableView.offset, shown]).toEqual([12_345, [[11, mailData]]]);
    game.mail.mailArr.splice(3);
    panel.HandleMailChanged();
    panel.KyOnUpdate();
    expect([panel.tableView.offset, cellsOf(panel).map(({ mailData }) => mailData.id)]).toEqual([
      0,
      game.mail.mailArr.map(({ id }) => id),
    ]);
  });

  it('says so if there are no mails to delete', () => {
    receive([{ id: 1 }, { id: 2, state: 1, attachs: missiles(1) }]);
    const boxes = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    openMailbox().OnClickDeleteAllReadedMail();
    expect([boxes, game.toasts]).toEqual([[], ['没有可删除的邮件']]);
  });

  it('deletes read mails only after the server has', () => {
    receive([{ id: 1, state: 1 }, { id: 2 }, { id: 3, state: 1, attachs: missiles(1) }]);
    const panel = openMailbox();
    const boxes = game.hear(KyEventType.EVENT_UI_SHOW_VIEW) as [
      number,
      [string, number, number, () => void],
    ][];
    panel.OnClickDeleteAllReadedMail();
    const confirm = boxes[0][1][3];
    confirm();
    expect([game.sent.at(-1), game.masks.size, game.mail.mailArr.length]).toEqual([DELETE, 1, 3]);
    game.receive(DELETE, 'PbCsGamePlayerDelMailResMsg', { ret: { err_code: 225 } });
    expect([game.masks.size, game.mail.mailArr.length, game.toasts]).toEqual([0, 3, [' 操作DB失败']]);
    confirm();
    game.receive(DELETE, 'PbCsGamePlayerDelMailResMsg', {});
    expect([game.toasts.at(-1), game.mail.mailArr.map(({ id }) => id).sort()]).toEqual([
      '已成功删除已读邮件！',
      [2, 3],
    ]);
  });
});

describe('a mail', () => {
  const show = (mail: Parameters<typeof receive>[0][number]) => {
    receive([{ id: 1, ...mail }]);
    return openPanel(detailTemplate, KyUIFishingWorldMailDetailLogic, game.mail.mailArr[0]);
  };
  const looks = ({ mailBg, getRewradBtn, sureBtn, rewardNode }: KyUIFishingWorldMailDetailLogic) => [
    mailBg.height,
    getRewradBtn.active,
    sureBtn.active,
    rewardNode.active,
  ];

  it.each([
    ['without attachments', {}, [650, false, true, false]],
    ['with something to claim', { state: 1, attachs: missiles(1) }, [850, true, false, true]],
    ['already claimed', { state: 2, attachs: missiles(1) }, [850, false, true, true]],
  ])('%s has only the button that it needs', (_case, mail, look) => expect(looks(show(mail))).toEqual(look));

  it('shows special characters in the name of its sender', () => {
    expect(show({ sender_name: '<b>A&B' }).labelSender.text).toBe('<b>&lt;b&gt;A&amp;B</b>');
  });

  it('closes when it was claimed or the connection is lost, and shows no empty reward panel', () => {
    const panel = show({ state: 1, attachs: missiles(1) });
    const removed = game.hear(KyEventType.EVENT_UI_REMOVE_VIEW);
    const shown = game.hear(KyEventType.EVENT_UI_SHOW_VIEW);
    panel.OnClickGetReward();
    game.receive(CLAIM, 'PbCsGamePlayerAttachMailResMsg', { mail_id: 1, attachs: { items: [] } });
    world.step(0.2);
    game.events.SendEvent(KyEventType.EVENT_LOGIC_RECONNECT_START);
    expect([removed, shown, game.mail.mailArr[0].state]).toEqual([[[11], [11]], [], 2]);
  });
});
