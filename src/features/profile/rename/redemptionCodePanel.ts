/*
 * Takes a code from the input field and hands it on when the button is touched. The panel itself
 * keeps no state: the answer comes back as an event of settingInfo, and that event closes the
 * panel.
 */
import { EventType } from '#config/eventType.table'
import { platform } from '#core/platform'
import { text } from '#core/text/yuyanbaoManager'
import type { DebugOverlays } from '#engine/services'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { ProfileText } from '../profileText.table'

type View = typeof import('./redemptionCodePanel.view').default

const MAX_CHARS = 32

/** Code words that switch debug overlays on and off. A build can set its own words. */
const DEBUG_WORDS = new Map<string, (overlays: DebugOverlays) => void>([
  [import.meta.env.VITE_SHOW_STATS_WORD || 'pickRGB', overlays => overlays.showStats(true)],
  [import.meta.env.VITE_HIDE_STATS_WORD || 'dropQWZ', overlays => overlays.showStats(false)],
  [import.meta.env.VITE_CONSOLE_WORD || 'lendYMonitor', overlays => overlays.showConsole()],
])

/** Sends a gift code. */
export class RedemptionCodePanel extends BasePanel<View> {
  override initUI(): void {
    const { codeInput, okBtn } = this.ui
    this.initFrame('bg', 'closeBtn')
    codeInput.setMaxChars(MAX_CHARS)
    codeInput.setPrompt(text(ProfileText.enterCode))
    okBtn.addTouchCallBack(this.onBtnClick, this)
  }

  override initEvent(): void {
    this.listen(dataHub.settingInfo, EventType.RedemptionCode_State, this.onReceiveState)
  }

  onBtnClick(): void {
    const code = this.ui.codeInput.getCurrentText()
    // The lookup needs the exact text, in the same case and without added spaces. A word found
    // here is handled on the device and is not sent as a gift code.
    const debugAction = DEBUG_WORDS.get(code)
    // Without loadDebugOverlays on this device the whole chain is skipped, including then.
    if (debugAction) void platform.device.loadDebugOverlays?.().then(debugAction)
    else if (code !== '') managerHub.commonMessageSender.sendRedemptionCode(code)
  }

  /**
   * Closes whatever state the event carries, since the value is not read here.
   */
  onReceiveState(): void {
    this.closePanel()
  }
}
