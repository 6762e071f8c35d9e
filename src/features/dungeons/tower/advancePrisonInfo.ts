import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { clearFields } from '#core/record'
import { dataHub, managerHub } from '#hubs'
import { numberedItems } from '#state/itemInfo'
import type {
  AdvancePrisonBattleMessage,
  AdvancePrisonBuyTicketMessage,
  AdvancePrisonInfoMessage,
  AdvancePrisonJumpMessage,
  AdvancePrisonLevelMessage,
} from './messages'
import { BoxState, endsBase, topFloor } from './towerRules'

const TICKETS_FOR_DOT = 10
/** Kind of the award popup that shows a jump. */
const JUMP_AWARDS = 4

/** The player's way up the tower. */
export class AdvancePrisonInfo extends EventDispatcherBase {
  readonly rankType = 4
  /** Highest passed floor; -1 until the server has sent it. */
  towerId = -1
  /** Highest passed floor at the log-in. */
  loginTowerId = 0
  /** The box of the last base: 1 can be claimed, 2 was claimed. */
  passBaseType = 0
  ticketCount = 0
  /** When the next ticket comes, in seconds of server time. */
  addTicketTime = 0
  // The last jump
  towerIdBefore = 0
  jumpNum = 0
  jumpAddTicketCount = 0
  /** What the last won fight gave. */
  awardList: ReturnType<typeof numberedItems> | null = null

  onUpdateAdvancePrisonInfo(state: Infer<typeof AdvancePrisonInfoMessage>): void {
    this.towerId = state.towerId
    this.updateState(state)
    this.event(EventType.Advance_Prison_Info)
  }

  onAdvancePrisonBattle({ awards, showNow, ...state }: Infer<typeof AdvancePrisonBattleMessage>): void {
    this.towerId = state.towerId
    this.updateState(state)
    if (awards) this.awardList = numberedItems(awards)
    this.event(EventType.Advance_Prison_Count)
    if (!showNow) return
    managerHub.uiManager.closePanel(PanelId.advancePrisonInfoPanel)
    managerHub.uiManager.showPanel(PanelId.advancePrisonWinPanel, [this.awardList])
  }

  onAdvancePrisonCount({ ticketCount, addTicketTime }: Infer<typeof AdvancePrisonBuyTicketMessage>): void {
    this.ticketCount = ticketCount
    this.addTicketTime = addTicketTime
    this.event(EventType.Advance_Prison_Count)
  }

  onReceiveAdvanceLevel({ loginTowerId }: Infer<typeof AdvancePrisonLevelMessage>): void {
    this.loginTowerId = loginTowerId
  }

  onReceiveAdvanceJump({ awards, ...jump }: Infer<typeof AdvancePrisonJumpMessage>): void {
    this.updateState(jump)
    this.towerIdBefore = jump.towerIdBefore
    this.jumpNum = jump.jumpNum
    this.jumpAddTicketCount = jump.jumpAddTicketCount
    if (jump.towerId <= this.towerId) return
    this.towerId = jump.towerId
    dataHub.gains.show({ arr: numberedItems(awards), type: JUMP_AWARDS })
  }

  /** Whether a box can be claimed. */
  hasAward(): boolean {
    return endsBase(this.towerId) && this.passBaseType === BoxState.waits
  }

  hasTicket(): boolean {
    return this.ticketCount > 0
  }

  getMaxAdvancePrisonId(): number {
    return topFloor()
  }

  isMaxRoomId(): boolean {
    return this.towerId >= this.getMaxAdvancePrisonId()
  }

  isManTicketCount(): boolean {
    return this.ticketCount >= TICKETS_FOR_DOT
  }

  hasRed(): boolean {
    return this.hasAward() || (!this.isMaxRoomId() && this.isManTicketCount())
  }

  /** The highest passed floor, known even before the tower was opened. */
  getPassedFloor(): number {
    return this.towerId > 0 ? this.towerId : this.loginTowerId
  }

  /** Called when the win screen has closed. */
  onBattleBackEvt(): void {
    this.event(EventType.Advance_Prison_Battle)
  }

  /** Called when the popup with the box's awards has closed. */
  onAwardReturnUpdate(): void {
    if (this.isMaxRoomId()) this.onAwardBackEvt()
    else managerHub.uiManager.showPanel(PanelId.advancePrisonNextPanel)
  }

  /** Called when the lift has arrived at the next base. */
  onAwardBackEvt(): void {
    this.event(EventType.Advance_Prison_Award)
  }

  clear(): void {
    clearFields(this)
  }

  private updateState(state: Pick<AdvancePrisonInfo, 'passBaseType' | 'ticketCount' | 'addTicketTime'>): void {
    this.passBaseType = state.passBaseType
    this.ticketCount = state.ticketCount
    this.addTicketTime = state.addTicketTime
  }
}
