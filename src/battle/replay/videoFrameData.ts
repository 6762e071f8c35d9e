import type { ByteBuffer } from '#core/binary/byteBuffer'
import { type Codec, int8, int16, int32, int64, list } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { VideoConst as V } from './videoConst.table'

type Param = `param${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13}`
const PARAMS = Array.from({ length: 13 }, (_, i) => `param${i + 1}` as Param)

/** Who is hit, and whether the hit misses (1). */
export interface FrameTarget {
  readonly objId: number
  readonly miss: number
}

const targets: Codec<unknown[]> = list(int8, { objId: int16, miss: int8 })
const elves: Codec<unknown[]> = list(int8, int32)

/** Numbers in the order of the parameters that take them, null for one that stays 0; a list comes last. */
type Layout = { numbers: (Codec<number> | null)[]; list?: Codec<unknown[]> }
const row = (...numbers: Layout['numbers']): Layout => ({ numbers })
const rowWith = (list: Codec<unknown[]>, ...numbers: Layout['numbers']): Layout => ({ numbers, list })

/**
 * What each type of frame carries; a type without a line carries nothing. Places are in hundredths of a scene unit,
 * walking speeds in hundredths, attack and magic speeds in ten-thousandths, times in milliseconds. "obj" is an object id.
 */
const layouts: Record<number, Layout> = {
  // enemy, role, stars, stage, -, obj, HP, total HP, rapid, -, -, x, z
  [V.Add_Obj]: row(int8, int32, int16, int16, int32, int16, int64, int64, int16, int16, int16, int16, int16),
  [V.Remove_Obj]: row(int16),
  [V.Use_Skill]: row(int16, int16, int32, int8), // attacker, target, skill, attack from 1
  [V.Select_Target]: rowWith(targets, int16, int32, int8), // attacker, skill, attack from 1
  [V.Update_Blood]: row(int16, int8, int64), // obj, kind of number, change
  [V.Update_Buff]: row(int16, int8, int32), // obj, 1 = added, buff with level
  [V.Update_Shield]: row(int16, int64, int64), // obj, shield, total shield
  [V.Update_Anger]: row(int16, null, int16), // obj, -, anger
  [V.Update_Move]: row(int16, int16, int16, int8), // obj, x, z, 1 = at once
  [V.Update_Rapid]: row(int16, int16),
  [V.Update_Speed]: row(int16, int16),
  [V.Update_Dead_State]: row(int16, int8), // obj, 1 alive, 2 dead, 3 waits to live again
  [V.Play_Effect]: row(int16, int32),
  [V.Update_Max_Hp]: row(int16, int64, int64), // obj, HP, total HP
  [V.Play_Sound]: row(int32),
  [V.Update_BehitBack]: row(int16, int16, int16, int16, int8), // obj, x, z, duration, -
  [V.Bebreak_Skill]: row(int16),
  [V.Play_InTime_Move]: row(int16, int16, int16, int16, int16, int16, int32),
  [V.Monster_Caller]: row(int16, int16), // summoned, summoner
  [V.HP_Bar_Lock]: row(int16, int64),
  [V.Update_Attack_Speed]: row(int16, int16),
  [V.Update_Magic_Speed]: row(int16, int16),
  [V.Move_Action_Update]: row(int16, int16, int16, int32, int8), // obj, x, z, duration, 0 = faces +x
  [V.Add_Aoe]: row(int16, int32, int16, int16, int16, int16, int16), // creator, area, its obj, x, z, followed, -
  [V.Remove_Aoe]: row(int16),
  [V.Aoe_Use_Skill]: row(int16, int16, int32, int8), // area, target, skill with level, attack from 0
  [V.Aoe_Select_Target]: rowWith(targets, int16, int32, int8), // area, skill, attack from 0
  [V.Reserver_Role]: row(int16, int8, int16, int16), // obj, place, x, z
  [V.Last_Pos_Update]: row(int16, int16, int16), // obj, x, z
  [V.Add_Elf]: rowWith(elves, int8), // enemy
}

/** One recorded event of a fight. Frames are many and short-lived, so they go back to the store's pool. */
export class VideoFrameData {
  /** Milliseconds after the start. */
  time = 0
  playTime = 0
  type = 0
  param1 = 0
  param2 = 0
  param3 = 0
  param4 = 0
  param5 = 0
  param6 = 0
  param7 = 0
  param8 = 0
  param9 = 0
  param10 = 0
  param11 = 0
  param12 = 0
  param13 = 0
  /** `FrameTarget`s of a hit, templates of elves. */
  paramList: unknown[] | null = null

  /** The numbers become the parameters from the first on, rounded. */
  static of(time: number, type: number, params: readonly number[]): VideoFrameData {
    const frame = new VideoFrameData()
    frame.time = Math.round(time)
    frame.type = type
    for (let i = 0; i < params.length; i++) frame[PARAMS[i]] = Math.round(params[i])
    return frame
  }

  readData(from: ByteBuffer): this {
    this.time = from.readInt32()
    this.type = from.readByte()
    const layout = layouts[this.type]
    if (!layout) return this
    const { numbers, list } = layout
    for (let i = 0; i < numbers.length; i++) this[PARAMS[i]] = numbers[i]?.read(from) ?? 0
    if (list) this.paramList = list.read(from)
    return this
  }

  writeData(to: ByteBuffer): void {
    to.writeInt32(this.time)
    to.writeByte(this.type)
    const layout = layouts[this.type]
    layout?.numbers.forEach((codec, i) => {
      codec?.write(to, this[PARAMS[i]])
    })
    layout?.list?.write(to, this.paramList ?? [])
  }

  reset(): void {
    this.time = this.playTime = this.type = 0
    for (const param of PARAMS) this[param] = 0
    this.paramList = null
  }

  dispose(): void {
    dataHub.videoList.pushFrameData(this)
  }
}
