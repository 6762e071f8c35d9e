import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { configHub } from '#hubs'
import type { ChosenEmperorOpenMessage } from './messages'
import type { TxohTemplateInfo } from './txohTemplateList'

/** One emperor draw. */
export class ChosenEmperorItemInfo extends EventDispatcherBase {
  id = 0
  txohTemplateInfo: TxohTemplateInfo | null = null
  isOpen = false
  /** In seconds of server time. A draw may stay open beyond it. */
  endTime = 0

  setId(id: number): void {
    this.id = id
    this.txohTemplateInfo = configHub.txohTemplateList.getItem(id)
  }

  onUpdateOpen(isOpen: boolean, endTime: number): void {
    this.isOpen = isOpen
    this.endTime = endTime
    this.event(EventType.ChosenEmperor_Open)
  }
}

/** The emperor draws that the server has named. */
export class ChosenEmperorInfoList extends EventDispatcherBase {
  /** A winner was drawn, and the player has not yet looked. */
  isOpenAward = false
  private readonly draws = new Map<number, ChosenEmperorItemInfo>()

  receiveOpen({ id, isOpen, endTime }: Infer<typeof ChosenEmperorOpenMessage>): void {
    this.getItemInfo(id).onUpdateOpen(isOpen, endTime)
    this.event(EventType.ChosenEmperorList_Open_Update)
    if (!isOpen) this.setOpenNotice()
  }

  receiveNotice(isOpenAward: boolean): void {
    this.isOpenAward = isOpenAward
    this.event(EventType.ChosenEmperorList_isOpenAward)
  }

  /** Takes the notice away. */
  setOpenNotice(): void {
    this.receiveNotice(false)
  }

  getItemInfo(id: number): ChosenEmperorItemInfo {
    let draw = this.draws.get(id)
    if (!draw) {
      draw = new ChosenEmperorItemInfo()
      draw.setId(id)
      this.draws.set(id, draw)
    }
    return draw
  }

  /** The first open draw of the type. */
  getItemInfoByType(type: number): ChosenEmperorItemInfo | undefined {
    return [...this.draws.values()].find(draw => draw.isOpen && draw.txohTemplateInfo?.type === type)
  }

  getOhIsOpen(): boolean {
    return !!this.getItemInfoByType(configHub.txohTemplateList.TXOH_TYPE) && isSystemOpen(PanelId.chosenEmperorPanel)
  }

  clear(): void {
    this.draws.clear()
    this.isOpenAward = false
  }
}
