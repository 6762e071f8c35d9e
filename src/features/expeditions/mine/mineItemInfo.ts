import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import type { MineTemplateInfo } from './mineTemplateList'

/** A cell of the mine, or the block of four cells that holds an award. */
export class MineItemInfo extends EventDispatcherBase {
  /** Whether the player can see it. */
  isLight = false
  vecX = 0
  vecY = 0
  /** 0 = dug. */
  stateId = 0
  temp: MineTemplateInfo | null = null
  lastStateId?: number
  lastTemp?: MineTemplateInfo | null
  private hasShownChange = false

  constructor(
    /** 1 for the award block. */
    public type = 0,
  ) {
    super()
  }

  setInfo(column: number, row: number, stateId: number): void {
    this.vecX = column
    this.vecY = row
    this.stateId = stateId
    this.temp = configHub.mineTemplateList.getTemp(stateId)
  }

  setIsLight(flag: boolean): void {
    if (flag === this.isLight) return
    this.isLight = flag
    this.event(EventType.Mine_Item_Light_Update)
  }

  changeId(stateId: number, dispatch: boolean): void {
    if (stateId === this.stateId) return
    this.lastStateId = this.stateId
    this.lastTemp = this.temp
    this.stateId = stateId
    if (stateId === 0) this.type = 0
    this.temp = configHub.mineTemplateList.getTemp(stateId)
    this.hasShownChange = false
    if (dispatch) this.disEvent()
  }

  /** Shows the change only once, even if several carts of one run reach the cell. */
  toPlayChangeEvent(): void {
    if (this.hasShownChange) return
    this.disEvent()
    this.hasShownChange = true
  }

  disEvent(): void {
    this.event(EventType.Mine_Item_Update)
  }
}
