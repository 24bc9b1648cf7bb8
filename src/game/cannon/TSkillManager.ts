/** Counts down the skills that are running. There are none yet. */
export class TSkillManager {
  OnUpdate(_fDelta: number) {}
}
