/*
 * Shows four on/off switches, the choice of the lock screen's delay, and buttons to the legal
 * texts. Touches write straight to settingInfo, which saves and applies them, so there is no
 * confirm step. The delay boxes are redrawn from the setting after each choice, while a switch
 * keeps its own state after the first reading.
 */
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { MINUTE_SEC } from '#core/time/durations'
import { configHub, dataHub } from '#hubs'
import { TUIButton } from '#ui/kit/tuiButton'
import type { TUINode } from '#ui/kit/tuiNode'
import { BasePanel } from '#ui/panels/basePanel'
import type { Layout } from '#view'
import { ProfileText } from '../profileText.table'
import { SettingType as S } from './settingType'

type View = typeof import('./settingPanel.view').default

const SWITCHES = [
  ['row1', ProfileText.music, S.Type_PlayBgm],
  ['row2', ProfileText.sounds, S.Type_PlaySound],
  ['row3', ProfileText.vibration, S.Type_PlayVibrate],
  ['row4', ProfileText.effects, S.Type_PlayEffect],
] as const
/**
 * Positions in the configured list of times; the position is what gets stored, not the seconds.
 */
const DELAYS = [0, 1, 2, 3] as const
/**
 * The addresses are functions, so they are read when needed rather than when this module loads.
 */
const LINKS = [
  { textId: SharedText.privacyPolicy, content: () => dataHub.yinsiZhengceUrl },
  { textId: SharedText.userAgreement, content: () => dataHub.userXieyiUrl },
]
const LINK = { width: 264, gap: 23, height: 80 }

/**
 * With a list of 0, 10 and 300 this gives never, a text in seconds, and a text from
 * secondsToDateString16.
 */
export function delayText(seconds: number): string {
  if (seconds === 0) return text(ProfileText.never)
  return seconds < MINUTE_SEC ? text(SharedText.seconds, seconds) : dataHub.systemDateInfo.secondsToDateString16(seconds)
}

/** An on/off switch. */
class SettingToggle {
  /**
   * Null until the first setSelected, so that a first false differs from it and still sets both
   * images.
   */
  private isOn: boolean | null = null

  constructor(
    index: number,
    private readonly node: TUINode<Layout<'open:img' | 'close:img'>>,
    onChange: (index: number, isOn: boolean) => void,
    target?: object,
  ) {
    node.addTouchCallBack(() => {
      this.setSelected(!this.isOn)
      // Runs after the switch has changed, so the callback gets the new value.
      onChange.call(target, index, this.getSelected())
    })
  }

  setSelected(isOn: boolean | null): void {
    if (isOn === null || isOn === this.isOn) return
    this.isOn = isOn
    this.node.ui.open.setVisible(isOn)
    this.node.ui.close.setVisible(!isOn)
  }

  getSelected(): boolean {
    return this.isOn === true
  }
}

/** The button to a legal text. */
class SettingBtnItem extends TUIButton {
  private index = 0
  private words = ''

  setData(index: number): void {
    // Set before the hierarchy is requested, since initUI reads it.
    this.index = index
    this.setHierarchy('resources/ui/settingPanel/settingPanel_btnItem.lh')
  }

  override setString(caption: string): void {
    this.words = caption
    // Before the component exists the caption is just remembered, and initUI writes it later;
    // afterwards it is shown at once.
    if (this.component) super.setString(caption)
  }

  override initUI(): void {
    this.setLabel()
    super.setString(this.words)
    if (this.index === 0) this.setCommonSkin('btn_btn201')
  }
}

/** Sound, vibration, effects, the delay of the lock screen, and the legal texts. */
export class SettingPanel extends BasePanel<View> {
  override initUI(): void {
    const { ui } = this
    const { settingInfo } = dataHub
    this.initFrame('bg', 'closeBtn')
    for (const [row, textId, id] of SWITCHES) {
      ui[`${row}/label`].setStringById(textId)
      const toggle = new SettingToggle(id, ui[`${row}/toggle`], (_, isOn) => settingInfo.setSettng(id, Number(isOn)))
      // Any value other than 1 shows as off.
      toggle.setSelected(settingInfo.getSetting(id) === 1)
    }
    const delays = configHub.conditionTemplateList.getSettingEfficiencyTimes()
    for (const i of DELAYS) {
      ui[`check${i}/bg`].setSelectIcon(ui[`check${i}/select`])
      // A missing entry counts as 0 and reads as never, which matches how the timer treats it.
      ui[`check${i}/label`].setString(delayText(delays[i] ?? 0))
      ui[`check${i}`].addTouchCallBack(() => {
        // The setting must be stored before updateView, which takes the ticked box from it.
        settingInfo.setSettng(S.Type_Efficiency, i)
        this.updateView()
      })
    }
    this.createLinks()
    this.updateView()
  }

  updateView(): void {
    for (const i of DELAYS) this.ui[`check${i}/bg`].setSelected(dataHub.settingInfo.getSetting(S.Type_Efficiency) === i)
  }

  /** Places the buttons side by side, since the view has room for one row. */
  private createLinks(): void {
    const { bg, linkLayer } = this.ui
    // A link without an address gets no button.
    const links = LINKS.filter(link => link.content())
    const step = LINK.width + LINK.gap
    for (const [place, link] of links.entries()) {
      const button = new SettingBtnItem()
      const title = text(link.textId)
      linkLayer.addNode(button)
      // Passes the position in LINKS, not the place in the row, so each text keeps its skin when
      // the other is absent.
      button.setData(LINKS.indexOf(link))
      button.setString(title)
      // A step is 264 + 23 = 287. Two buttons stand at 0 and 287; a single one at 0.5 * 287 =
      // 143.5, the middle of the 551 wide layer.
      button.setPosition((place + (LINKS.length - links.length) / 2) * step, 0)
      button.addTouchCallBack(() => this.showPanel(PanelId.playerRullerPanel, { title, desc: link.content() }))
    }
    // With no buttons the background loses the height of their row.
    if (links.length === 0) bg.setSize(null, bg.getSize().y - LINK.height)
  }
}
