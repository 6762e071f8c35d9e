import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { UIConst } from '#config/panels/uiConst'
import { SharedText } from '#core/text/sharedText.table'
import { shortNumber } from '#core/text/sharedTexts'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { type FigurePose, FigureSlot } from '#scene/models/figureSlot'
import { ItemInfo } from '#state/itemInfo'
import { BasePanel } from '#ui/panels/basePanel'
import { difficultyCount, firstStep, settingsOf, triesLeft, triesText } from './commonCopyRules'
import type { CommonCopyTemplateInfo } from './commonCopyTemplateList'
import { spendTry } from './spendTry'

type View = typeof import('./commonCopyInfoPanel.view').default
/** `lift`: pixels above the stand, for figures without feet on the ground (wings and elves). */
type Figure = readonly [figureId: number, pose?: FigurePose, lift?: number]

const FIGURES: Readonly<Record<number, Figure>> = { 1: [7101], 2: [8102, { rotation: [-90, 0, 0] }, 100] }
const OTHER_FIGURE: Figure = [9101, {}, -30]
const FIGURE_Y = 422
const ROOMS = 3
const TIMES = { alone: 300, besideTicket: 194, y: 883 }
const AWARD_STEP = 112
const AWARDS = [1, 2, 3, 4, 5] as const

/** One copy group: fights its next difficulty, or sweeps the cleared one. */
export class CommonCopyInfoPanel extends BasePanel<View, number> {
  private settings: CommonCopyTemplateInfo | null = null
  private readonly figure = new FigureSlot({ scale: 0.5, offset: [92, -75], greet: true })

  private get cleared(): number {
    return dataHub.commonCopyInfo.getPassIndex(this.params)
  }

  override initUI(): void {
    this.initFrame('bg1', 'closeBtn')
    this.ui.fightBtn.addTouchCallBack(this.fight, this)
    this.ui.sweepBtn.addTouchCallBack(this.sweep, this)
    this.ui['biandui/bianduianniu'].addTouchCallBack(() => this.showPanel(PanelId.heroBattleSelectPanel))
  }

  override initEvent(): void {
    this.listen(dataHub.commonCopyInfo, EventType.Common_Copy_Data_Update, this.updateView)
    this.listen(dataHub.itemInfoList, EventType.ItemList_Update, this.updateTicketCount)
  }

  override setParams(group?: number | null): void {
    super.setParams(group)
    this.settings = settingsOf(this.params)
    if (!this.settings) return
    this.ui.titleLabel.setString(this.settings.name)
    this.ui.ticketImg.loadSheetPic(UIConst.MoneyIconSheet, String(this.settings.ticketId))
    this.ui.stage.loadOutPic(`resources/ui/commonCopyInfoPanel/commonCopyInfoPanel-room${Math.min(this.params, ROOMS)}.jpg`)
    const [figureId, pose, lift = 0] = FIGURES[this.params] ?? OTHER_FIGURE
    this.ui.figurePos.setPosition(null, FIGURE_Y - lift)
    this.figure.show(this.ui.figurePos, figureId, pose)
    this.showAwards(this.settings.showAwardStr)
    this.updateView()
  }

  // ---- drawing

  private updateView(): void {
    const { ui, settings, cleared } = this
    if (!settings) return
    const count = difficultyCount(settings.group)
    const nextCopy = configHub.commonCopyTemplateList.getInfoByGateAndIndex(settings.group, Math.min(cleared + 1, count))
    const hasTries = triesLeft(settings) > 0
    ui.timesLabel.setString(triesText(settings))
    ui.timesLabel.setAlign(hasTries ? 'left' : 'center')
    ui.timesLabel.setPosition(hasTries ? TIMES.alone : TIMES.besideTicket, TIMES.y)
    ui.ticketImg.setVisible(!hasTries)
    ui.ticketLabel.setVisible(!hasTries)
    this.updateTicketCount()
    ui.fightLabel.setString(`战力 ${shortNumber(nextCopy?.showFight ?? 0)}`)
    ui.fightBtn.setString(cleared >= count ? '已通关' : text(SharedText.challenge))
    ui.fightBtn.setGray(cleared >= count)
    ui.sweepBtn.setGray(cleared === 0)
    for (const n of [1, 2, 3] as const) {
      const step = firstStep(cleared, count) + n - 1
      const picture = step === cleared + 1 ? 'nanduliangtai' : step <= cleared ? 'nanduchangtai' : 'nanduhuitai'
      ui[`step${n}/bar`].setSkin(this.getUrlFromPanelAltas(picture))
      ui[`step${n}/label`].setString(`难度${step}`)
    }
  }

  private updateTicketCount(): void {
    if (this.settings) this.ui.ticketLabel.setString(`×${dataHub.itemInfoList.getItemCount(this.settings.ticketId)}`)
  }

  private showAwards(itemIds: readonly number[]): void {
    const { ui } = this
    const left =
      (this.getSize().x - Math.min(itemIds.length, AWARDS.length) * AWARD_STEP + AWARD_STEP - ui.award1.getSize().x) / 2
    for (const n of AWARDS) {
      const item = configHub.itemtemplateList.getTemp(itemIds[n - 1])
      ui[`award${n}`].setVisible(!!item)
      if (!item) continue
      ui[`award${n}`].setPosition(left + (n - 1) * AWARD_STEP)
      ui[`award${n}`].addTouchCallBack(() => managerHub.tipsManager.showItemTip(ItemInfo.of(item.id)))
      ui[`award${n}/bg`].setCommonSkin(UIConst.getQualityBgName(item.quality))
      ui[`award${n}/icon`].loadSheetPic(item.sheet_pic, item.pic)
    }
  }

  // ---- taps

  private fight(): void {
    const group = this.params
    if (this.cleared >= difficultyCount(group)) managerHub.tipsManager.showFloatTip('恭喜已通关所有难度！')
    else
      spendTry(group, usesTicket => {
        managerHub.copyMessageSender.sendCommonCopyFight(group)
        if (usesTicket) this.closePanel()
      })
  }

  private sweep(): void {
    if (this.cleared === 0) managerHub.tipsManager.showFloatTip('通关该难度后解锁扫荡功能')
    else this.showPanel(PanelId.commonCopySweepPanel, this.params)
  }
}
