import { beforeEach, expect, it, vi } from 'vitest';
import mainPanel from '../../../resources/prefab/FishingRoom/KyRoomStageView/fishing_roomMain_panel.ts';
import { world } from '../../engine/index.ts';
import { DuDoreingEvent } from '../core/DuDoreingEvent.ts';
import { openGame } from '../messages/testBench.ts';
import { KyUIFishingRoomMainView } from './KyUIFishingRoomMainView.ts';

vi.spyOn(console, 'log').mockImplementation(() => {});

let game: ReturnType<typeof openGame>;
let view: KyUIFishingRoomMainView;

const step = (seconds: number) => {
  for (let frame = 0; frame < seconds * 64; frame++) world.step(1 / 64);
};

function open(room: number) {
  game.room = room;
  view = world.root
    .addChild(mainPanel.build())
    .getComponent(KyUIFishingRoomMainView) as KyUIFishingRoomMainView;
}

beforeEach(() => {
  view?.node.detach();
  game = openGame();
});

it('begins the game when its controls have slid in, 3.4 s after the entry', () => {
  open(1);
  const begun = game.hear(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_END);
  const places = () =>
    [
      view.animationNodeLeftDown,
      view.animationNodeRightDown,
      view.animationNodeRightTop,
      view.animationNodeLeftTop,
    ].map((corner) => corner.x);
  game.events.SendEvent(DuDoreingEvent.EVENT_ENTER_ROOM_ANIMATION_BEGIN);
  step(2.9);
  expect(places()).toEqual([-200, 600, 200, -500]);
  step(0.45);
  expect(begun).toHaveLength(0);
  step(0.1);
  expect([begun.length, ...places()]).toEqual([1, 0, 0, 0, 0]);
});
