import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { uptime } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUINode } from '#ui/kit/tuiNode'
import { DungeonsText } from '../dungeonsText.table'
import { findNextCanOpen, gemCopyDefines } from './gemCopyRules'

type Screen = TUINode<typeof import('./gemCopyMainPanel.view').default>

export const hasGemCard = (): boolean =>
  dataHub.wonderActivityInfo.hasPrivilege(configHub.privilegeCardTemplateList.CardType_GemPerks)

/** Opens one cell a second, for holders of the gem card. Any tap on the screen stops it. */
export class AutoOpening {
  private isOn = false
  /** `uptime` at the last step. */
  private lastSecond = 0
  private boxTarget = 0
  private clickBg: TUINode | null = null

  /** `open` gets the index of a cell. */
  constructor(
    private readonly screen: Screen,
    private readonly open: (index: number) => void,
  ) {
    screen.ui['center/zidongtanbaoicon2'].addTouchCallBack(this.tanbaozhongiconClickHandler2, this)
    screen.ui['center/tanbaozhongicon1'].addTouchCallBack(this.tanbaozhongiconClickHandler1, this)
  }

  /** Switches the automatic opening without telling the player. */
  setOn(flag: boolean): void {
    const { screen } = this
    this.isOn = flag
    screen.ui['center/zidongtanbaoicon2'].setVisible(!flag)
    screen.ui['center/tanbaozhongicon1'].setVisible(flag)
    if (flag) this.createClickBg()
    this.clickBg?.setVisible(flag)
    if (flag) screen.startTick(this.autoOpenTick)
    else screen.stopTick(this.autoOpenTick)
  }

  private createClickBg(): void {
    const { width, height } = managerHub.uiManager.layer1
    this.clickBg ??= managerHub.tCreator.createNode()
    this.clickBg.setSize(width, height)
    this.clickBg.addTouchCallBack(this.tanbaozhongiconClickHandler1, this)
    this.screen.addNode(this.clickBg)
  }

  private tanbaozhongiconClickHandler2(): void {
    if (this.isOn) return
    const { tipsManager, uiManager } = managerHub
    const info = dataHub.gemCopyInfo
    this.boxTarget = gemCopyDefines().boxTarget
    if (!hasGemCard()) uiManager.showPanel(PanelId.gemPerksPanel)
    else if (info.getTotalBox() >= this.boxTarget) tipsManager.showFloatDesc(DungeonsText.allBoxesFound)
    else if (info.curLeftHp <= 0) tipsManager.showFloatDesc(SharedText.energyLacking)
    else {
      this.setOn(true)
      tipsManager.showFloatDesc(DungeonsText.autoOpeningStarted)
    }
  }

  private tanbaozhongiconClickHandler1(): void {
    if (!this.isOn) return
    managerHub.tipsManager.showFloatDesc(DungeonsText.autoOpeningStopped)
    this.setOn(false)
  }

  private readonly autoOpenTick = (): void => {
    const info = dataHub.gemCopyInfo
    const second = uptime()
    if (info.curLeftHp <= 0 || info.getTotalBox() >= this.boxTarget) this.setOn(false)
    if (!this.isOn || second <= this.lastSecond) return
    this.lastSecond = second
    const index = findNextCanOpen(info.curDotList ?? [])
    if (index >= 0) this.open(index)
  }
}
