import { NumType } from '#config/battle/numType'
import { clamp, type Point2 } from '#core/math/geometry'
import type { BloodValue } from '../bloodValue'
import type { BuffItemInfo } from '../buff/buffItemInfo'
import { changesHp } from '../damage/records'
import type { RoleInfo } from '../fighter/roleInfo'
import { LifeState } from '../fighter/stateInfo'
import { UNIT, WHOLE } from '../shares'
import { VideoConst as V } from './videoConst.table'
import type { VideoFrameData } from './videoFrameData'

/** Appends a frame of the present time; the numbers become its parameters from the first on. */
export type WriteFrame = (type: number, ...params: number[]) => VideoFrameData

const INT16_MAX = 32767
const short = (value: number): number => clamp(Math.round(value), -INT16_MAX, INT16_MAX)

export const hundredths = (value: number): number => short(value * UNIT)

/** HP as a replay carries it: rounded up, so that no living fighter has 0. */
export const wholeHp = Math.ceil

/** Values for which a frame carries just one number. */
const SPEEDS: readonly (readonly [type: number, read: (fighter: RoleInfo) => number])[] = [
  [V.Update_Speed, fighter => hundredths(fighter.speed)],
  [V.Update_Rapid, fighter => short(fighter.getPropertys().rapid)],
  [V.Update_Attack_Speed, fighter => short(fighter.getPropertys().attackSpeed * WHOLE)],
  [V.Update_Magic_Speed, fighter => short(fighter.getPropertys().magicSpeed * WHOLE)],
]

/** What playback knows of one fighter. Writes a frame whenever the fight differs from that, so errors do not add up. */
export class FighterTrack {
  private hp: number
  private totalHp: number
  private anger = 0
  private shield = 0
  private totalShield = 0
  private lifeState: number = LifeState.normal
  /** In the order of `SPEEDS`; empty until they are first written. */
  private readonly speeds: number[] = []
  /** Playback keeps one buff a group: the id last added. */
  private readonly buffs = new Map<number, number>()
  /** Where playback walks to. */
  private goal: Point2 | null = null
  /** An attack frame has stopped the walk in playback, though it may go on in the fight. */
  private isWalkCut = false

  constructor(
    readonly fighter: RoleInfo,
    private readonly write: WriteFrame,
  ) {
    this.hp = wholeHp(fighter.getCurrentHp())
    this.totalHp = wholeHp(fighter.getTotalHp())
  }

  /** The fighter as a member of a fight list. A skin is a role of its own. */
  listEntry() {
    const { template, templateId, star, stage, objId, place } = this.fighter
    const [, rapid, attackSpeed, magicSpeed] = SPEEDS.map(([, read]) => read(this.fighter))
    this.anger = short(this.fighter.getAnger())
    const { hp: currentHp, totalHp, anger } = this
    const role = { templateId: template?.id ?? templateId, starCount: star, stage }
    return { ...role, objId, currentHp, totalHp, anger, rapid, attackSpeed, magicSpeed, place }
  }

  /** Brings in a fighter that no fight list names. */
  writeEntry(): void {
    const { isEnemy, templateId, star, stage, objId, position } = this.fighter
    const rapid = short(this.fighter.getPropertys().rapid)
    const place = [hundredths(position.x), hundredths(position.z)]
    this.write(V.Add_Obj, Number(isEnemy), templateId, star, stage, 0, objId, this.hp, this.totalHp, rapid, 0, 0, ...place)
  }

  endStep(): void {
    this.sync()
    if (this.isWalkCut && this.goal) this.walk(this.goal)
  }

  sync(): void {
    const { fighter, write } = this
    const { objId } = fighter
    this.syncHp(fighter.getCurrentHp())
    const shield = Math.round(fighter.getCurrentShield())
    const totalShield = Math.round(fighter.getTotalShield())
    if (shield !== this.shield || totalShield !== this.totalShield) write(V.Update_Shield, objId, shield, totalShield)
    this.shield = shield
    this.totalShield = totalShield
    const anger = short(fighter.getAnger())
    if (anger !== this.anger) write(V.Update_Anger, objId, 0, anger)
    this.anger = anger
    for (let i = 0; i < SPEEDS.length; i++) {
      const value = SPEEDS[i][1](fighter)
      if (value !== this.speeds[i]) write(SPEEDS[i][0], objId, value)
      this.speeds[i] = value
    }
    if (this.goal && !fighter.isWalking) this.stand()
    const { state } = fighter.stateInfo
    if (state !== this.lifeState) write(V.Update_Dead_State, objId, state)
    this.lifeState = state
  }

  private syncHp(exactHp: number): void {
    const hp = wholeHp(exactHp)
    const totalHp = wholeHp(this.fighter.getTotalHp())
    if (hp !== this.hp || totalHp !== this.totalHp) this.write(V.Update_Max_Hp, this.fighter.objId, hp, totalHp)
    this.hp = hp
    this.totalHp = totalHp
  }

  /** Writes a frame for each hit when the hits add up to the fighter's new HP, else one frame with the whole change. */
  blood(records: readonly BloodValue[], applied: number): void {
    const { fighter, write } = this
    this.syncHp(fighter.getCurrentHp() - applied)
    const hp = wholeHp(fighter.getCurrentHp())
    const hits = records.filter(changesHp)
    const sum = hits.reduce((left, { dhp }) => clamp(left + Math.round(dhp), 0, this.totalHp), this.hp)
    const shown = sum === hp ? hits : [{ type: hits[0]?.type ?? NumType.hp, dhp: hp - this.hp }]
    // Playback takes no HP for a blocked hit.
    for (const { type, dhp } of shown) write(V.Update_Blood, fighter.objId, type === NumType.duck ? NumType.common : type, dhp)
    this.hp = hp
    // A miss is a flag of its hit frame, and the shield frame shows its own number.
    for (const record of records) {
      const isWord = !changesHp(record) && record.type !== NumType.miss && record.type !== NumType.shield
      if (isWord) write(V.Update_Blood, fighter.objId, record.type, 0)
    }
  }

  attack(targetId: number, skillId: number, phase: number): void {
    this.sync()
    this.write(V.Use_Skill, this.fighter.objId, targetId, skillId, phase + 1)
    this.isWalkCut = this.goal !== null
  }

  buffAdded({ buffGroupId, buffTemplateId }: BuffItemInfo): void {
    this.buffs.set(buffGroupId, buffTemplateId)
    this.write(V.Update_Buff, this.fighter.objId, 1, buffTemplateId)
  }

  buffRemoved({ buffGroupId }: BuffItemInfo): void {
    const shownId = this.buffs.get(buffGroupId)
    if (shownId === undefined || this.fighter.buffInfo.getBuffByGroupId(buffGroupId)) return
    this.buffs.delete(buffGroupId)
    this.write(V.Update_Buff, this.fighter.objId, 0, shownId)
  }

  walk(goal: Point2): void {
    this.goal = goal
    this.isWalkCut = false
    this.write(V.Update_Move, this.fighter.objId, hundredths(goal.x), hundredths(goal.y), 0)
  }

  /** Playback walks in frames of its own length, so every walk ends with the exact place. */
  stand(): void {
    const { objId, position } = this.fighter
    this.goal = null
    this.write(V.Update_Move, objId, hundredths(position.x), hundredths(position.z), 1)
  }
}
