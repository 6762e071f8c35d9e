import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields, setFields } from '#core/record'
import type { ItemInfo } from '#state/itemInfo'
import { CellState } from './messages'

/** An open cell. `num` counts the boxes among its neighbours. */
export interface GemCell {
  state: number
  num: number
}
/** Indexed by cell id - 1; an empty slot is a closed cell. */
export type GemGrid = (GemCell | undefined)[]

/** The hunt for gems. */
export class GemCopyInfo extends EventDispatcherBase {
  /** Stamina. */
  curLeftHp = 0
  totalHp = 0
  curBossTeamId: number | null = null
  /** One of `FloorState`. */
  curState: number | null = null
  /** End of the boss conversion, in server seconds. */
  curEndTime = 0
  curScore = 0
  /** Null until the grid was requested. */
  curDotList: GemGrid | null = null
  /** What the last fight gave. */
  awardList: ItemInfo[] | null = null

  updateHp(left: number, total: number): void {
    this.curLeftHp = left
    this.totalHp = total
    this.event(EventType.Gem_Copy_Hp_Update)
  }

  updateInfo(bossTeamId: number, state: number, endTime: number): void {
    this.curBossTeamId = bossTeamId
    this.curState = state
    this.curEndTime = endTime
    this.event(EventType.Gem_Copy_Info_Update)
  }

  updateSocre(score: number): void {
    this.curScore = score
    this.event(EventType.Gem_Copy_Score_Update)
  }

  updateViewInfo(cellIds: number[], isWhole: boolean): void {
    this.event(EventType.Gem_Copy_View_Update, [cellIds, isWhole])
  }

  getDataById(cellId: number): GemCell | null {
    return this.curDotList?.[cellId - 1] ?? null
  }

  setDataById(cellId: number, state: number, num: number): void {
    this.curDotList ??= []
    this.curDotList[cellId - 1] = setFields(this.getDataById(cellId) ?? { state, num }, { state, num })
  }

  getTotalBox(): number {
    let count = 0
    for (const cell of this.curDotList ?? []) if (cell?.state === CellState.box) count++
    return count
  }

  clear(): void {
    clearFields(this)
  }
}
