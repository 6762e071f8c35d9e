import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { PressScale } from '#ui/kit/pressScale'
import type { TUILabel } from '#ui/kit/tuiLabel'
import { CountDownUtil, TimeFormat } from '#ui/widgets/countDownUtil'
import { HomeText } from '../homeText.table'
import type { CopyTypeTemplateInfo } from './copyTypeTemplateList'
import { modeEntry, type StatusLine } from './modeEntries'

type View = typeof import('./copyMainPanel.view').default

const DOT = [230, 220] as const
const [DAY_LOCK, VIP_LOCK, GATE_LOCK] = [HomeText.opensAtGateAndDay, SharedText.opensAtGateOrVip, SharedText.systemOpensAtGate]

function lockText({ open_gate, open_days, vip, name }: SystemOpenTemplateInfo): string {
  if (open_days > 1) return text(DAY_LOCK, open_gate, open_days, text(name))
  return vip > 1 ? text(VIP_LOCK, open_gate, vip, text(name)) : text(GATE_LOCK, open_gate, '')
}

/** Why a panel can't be opened yet; null if it can, or if it has no conditions. */
function refusalOf(panelId: number): string | null {
  const system = configHub.systemOpenTemplateList.getTmpByPanelId(panelId)
  if (!system || (isSystemOpen(panelId) && dataHub.serverOpenDay >= system.open_days)) return null
  const { open_gate, open_days, name } = system
  return open_days > 1 ? text(DAY_LOCK, open_gate, open_days, text(name)) : text(GATE_LOCK, open_gate, text(name))
}

/** The card of one mode: two status lines, or the condition that unlocks it. */
export class CopyMainInletItem extends rowsIn<View>('copyMainPanel').inletItem<CopyTypeTemplateInfo> {
  private readonly mode = modeEntry(this.data.id)
  private readonly press = new PressScale(this)
  private countDown: CountDownUtil | null = null

  override initUI(): void {
    this.press.turn(true)
    this.addTouchCallBack(this.clickHandler, this)
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.resetView)
    this.listen(managerHub.gameDispatcher, EventType.Across_Date_Update, this.resetView)
    if (!this.mode) return
    for (const [source, ...events] of this.mode.events()) this.listen(source, events, this.resetView)
    this.listen(managerHub.gameDispatcher, EventType.Panel_close, this.askAgain)
    this.registerRedDotIds(this.mode.redDots, true, ...DOT)
  }

  override resetView(): void {
    const { ui, data } = this
    ui.titleLabel.setString(data.name)
    ui.roleImg.loadSheetPic(data.picSheetName, data.picName)
    const panelId = data.trigger.action
    const lock = isSystemOpen(panelId) ? null : configHub.systemOpenTemplateList.getTmpByPanelId(panelId)
    ui.lockLayer.setVisible(lock !== null)
    ui.propressLayer.setVisible(lock === null)
    ui.roleImg.setGray(lock !== null)
    if (lock) ui['lockLayer/lockDescLabel'].setString(lockText(lock))
    else {
      managerHub.uiManager.expectPanels([panelId])
      this.updateStatus()
    }
  }

  /** Requests the mode's data again after a visit, since the player's rank may have changed. */
  private askAgain(closedPanelId: number): void {
    if (closedPanelId === this.data.trigger.action) this.mode?.ask?.()
  }

  private updateStatus(): void {
    const { ui, mode } = this
    if (!mode) return
    const [timeTitle, rankTitle] = mode.titles()
    if (timeTitle) ui['propressLayer/timeTitle'].setString(timeTitle)
    if (rankTitle) ui['propressLayer/rankTitle'].setString(rankTitle)
    this.countDown?.clearEndCB()
    this.countDown?.stop()
    const [time, rank] = mode.lines()
    this.showLine(ui['propressLayer/timeLabel'], time)
    this.showLine(ui['propressLayer/rankLabel'], rank)
    if (mode.rankColor) ui['propressLayer/rankLabel'].setColor(mode.rankColor())
  }

  private showLine(label: TUILabel, line: StatusLine): void {
    if (typeof line !== 'object') {
      label.setString(line)
      return
    }
    const onEnd = () => line.ended && this.ui['propressLayer/rankLabel'].setString(line.ended())
    this.countDown ??= new CountDownUtil()
    this.countDown.setLabel(label, TimeFormat.twoUnits)
    this.countDown.start(line.until - now(), null, onEnd, undefined, this)
  }

  override mousedown(): void {
    this.press.down()
  }

  override mouseup(): void {
    this.press.up()
  }

  private clickHandler(): void {
    managerHub.audioManager.playSound(configHub.audioType.soundType.button)
    const refusal = this.mode?.guarded ? refusalOf(this.mode.guarded) : null
    if (refusal) managerHub.tipsManager.showFloatTip(refusal)
    else if (!this.mode?.tap?.()) managerHub.triggerManager.doHandler(this.data.trigger)
  }
}
