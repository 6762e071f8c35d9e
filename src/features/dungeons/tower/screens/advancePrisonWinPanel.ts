import { platform } from '#core/platform'
import { text } from '#core/text/yuyanbaoManager'
import { SECOND_MS } from '#core/time/durations'
import { dataHub, managerHub } from '#hubs'
import type { ItemGrid } from '#ui/cells/itemGrid'
import type { TUINode } from '#ui/kit/tuiNode'
import { DungeonsText } from '../../dungeonsText.table'
import { floatText, oneTicketText } from '../../shared/copyParts'
import { CopyWinPanel, type WinRules } from '../../shared/copyWinPanel'
import { FLOORS_A_BASE } from '../towerRules'
import { AT_TOP, BOX_FIRST } from './towerTexts'

const COUNTDOWN_MS = 3000
const LABEL_X = { counting: 75, still: 83 }
/** Leaves room for the seconds. */
const LABEL_SIZE = 28

function fightOn(): void {
  const tower = dataHub.advancePrisonInfo
  if (tower.isMaxRoomId()) floatText(AT_TOP)
  else if (tower.hasAward()) floatText(BOX_FIRST)
  else if (!tower.hasTicket()) floatText(DungeonsText.ticketsLacking)
  else managerHub.copyMessageSender.sendAdvacnePrisonBattle()
}

const hasNextFloor = () => dataHub.advancePrisonInfo.towerId % FLOORS_A_BASE !== 0

/** Starts the next fight after three seconds, unless the player taps something or the base is finished. */
export class AdvancePrisonWinPanel extends CopyWinPanel {
  protected readonly rules: WinRules = {
    next: { isOffered: hasNextFloor, take: fightOn, cost: oneTicketText, icon: 'dixiachengmiyao' },
    closed: () => dataHub.advancePrisonInfo.onBattleBackEvt(),
  }
  private startTime = 0
  private shownSeconds = 0

  override initUI(): void {
    super.initUI()
    this.ui['nextLayer/nextBtn/btnLabel'].setFontSize(LABEL_SIZE)
  }

  override updateView(): void {
    super.updateView()
    this.stopCountdown()
    if (!hasNextFloor()) return
    this.startTime = platform.frame.now
    this.shownSeconds = 0
    this.ui['nextLayer/nextBtn/btnLabel'].setPosition(LABEL_X.counting)
    this.startTick(this.countDown)
    this.countDown()
  }

  private countDown(): void {
    const seconds = Math.ceil((COUNTDOWN_MS - (platform.frame.now - this.startTime)) / SECOND_MS)
    if (seconds <= 0) {
      this.stopTick(this.countDown)
      this.nextBtnClickHandler()
    } else if (seconds !== this.shownSeconds) {
      this.shownSeconds = seconds
      this.ui['nextLayer/nextBtn/btnLabel'].setString(`${text(DungeonsText.nextFloor)}(${seconds})`)
    }
  }

  private stopCountdown(): void {
    this.stopTick(this.countDown)
    const label = this.ui['nextLayer/nextBtn/btnLabel']
    label.setPosition(LABEL_X.still)
    label.setStringById(DungeonsText.nextFloor)
  }

  override itemClick(cell: ItemGrid): void {
    super.itemClick(cell)
    this.stopCountdown()
  }

  override btnClickHandler(button: TUINode): void {
    this.stopCountdown()
    super.btnClickHandler(button)
  }
}
