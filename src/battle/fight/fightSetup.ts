import type { FighterRecord } from '../field/fighterRecord'

export interface TeamMember extends Omit<FighterRecord, 'fight'> {
  /** For display only. */
  readonly level?: number
  /** HP at the start; full when left out. A member with 0 takes no part. */
  readonly hp?: number
  /** Replaces `hp`: a share of the total HP. Passive skills can raise that total, so a mode cannot know it. */
  readonly hpShare?: number
  readonly anger?: number
}

export interface Team {
  readonly members: readonly TeamMember[]
  /** Elf ids in battle order. */
  readonly elves?: readonly number[]
  /**
   * The power that every fighter of the side has in the damage formula. Give it to both teams or to neither: a side with two
   * thirds of the other's power deals next to no damage.
   */
  readonly power?: number
}

export interface FightSetup {
  readonly own: Team
  readonly enemy: Team
  readonly seed: number
  /** Milliseconds; 90 seconds when left out. */
  readonly timeLimit?: number
}

/** What one member did, its summons and area objects included, and how it ended. */
export interface MemberResult {
  readonly member: TeamMember
  /** Its id in the fight; 0 when it took no part. */
  readonly objId: number
  /** Damage dealt, damage taken, healing done. */
  hurtValue: number
  behitValue: number
  cureValue: number
  hp: number
  totalHp: number
  anger: number
  isAlive: boolean
}

export interface FightResult {
  /** The team `own` wins only by bringing all enemies down in time, with a fighter left. */
  readonly isWin: boolean
  readonly isTimeUp: boolean
  /** Milliseconds. */
  readonly time: number
  /** In the order of the teams' members. */
  readonly own: readonly MemberResult[]
  readonly enemy: readonly MemberResult[]
}
