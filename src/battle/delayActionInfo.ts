/** A phase of a skill that takes effect on one target later: a bullet is on its way, or the skill waits. */
export class DelayActionInfo<Skill = object> {
  constructor(
    readonly skill: Skill,
    readonly attackIndex: number,
    readonly targetId: number,
    /** Milliseconds of the battle clock. */
    readonly time: number,
    readonly mainTargetId: number,
    readonly maxIndex: number,
    /** True only for the first target of a phase that carries the flag. */
    readonly doOnce: boolean,
  ) {}
}
