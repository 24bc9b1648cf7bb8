import type { PBRoomUseItemInfo } from '../../network/schema/World.ts';

/** Counts down the skills that are running. There are none yet. */
export class TSkillManager {
  OnUpdate(_fDelta: number) {}

  addUseSkill(_item: PBRoomUseItemInfo) {}
}
