import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { OnPaper } from '#config/panels/paperColors.table'
import { UIConst } from '#config/panels/uiConst'
import { PropertyType } from '#config/properties/propertyType'
import type { ChenghaoTemplateInfo as Honour } from '#config/titles/chenghaoTemplateList'
import { FOR_GOOD } from '#config/titles/chenghaoTemplateList'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { now } from '#core/time/systemDateInfo'
import { showRules } from '#features/leader/equip/wardrobeDrawing'
import { RATE_PROPERTIES } from '#features/leader/wardrobe/wardrobeRules'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HeadItem } from '#ui/widgets/headItem'
import { WornTitle } from '#ui/widgets/wornTitle'
import { GrowthText } from '../growthText.table'
import { type IdParam, idIn } from '../outfit/idParam'
import { ChenghaoItem } from './chenghaoItem'
import { activeProperties, sortedHonours } from './chenghaoRules'
import { redIf } from './titleDrawing'

type View = typeof import('./chenghaoPanel.view').default

const ROW_DELAY_MS = 20
const PREVIEW_SCALE = 0.55

/** All honorific titles. One button activates the selected one, wears it or takes it off. */
export class ChenghaoPanel extends BasePanel<View, IdParam> {
  /** Sorted once, so that the order does not change while the panel is open. */
  private readonly honours = sortedHonours()
  private preview!: WornTitle
  private selected?: Honour
  private countDown: CountDownUtil | null = null

  override initUI(): void {
    const { ui } = this
    const { headId, headKuang, userSex } = dataHub.selfPlayerInfo
    this.initFrame('panelbg', 'closeBtn')
    new HeadItem(ui['layer1/touxiang']).setHeadInfo(headId, headKuang, userSex)
    this.preview = new WornTitle(ui['layer1/wearImg'], undefined, PREVIEW_SCALE)
    ui.btn.addTouchCallBack(this.onAction, this)
    ui.tipBtn.addTouchCallBack(this.showTotals, this)
    ui.wenhao.addTouchCallBack(() => showRules(GrowthText.titleRules))
    ui.Image25.addTouchCallBack(this.showCostTip, this)
    ui.listView.setDelay(ROW_DELAY_MS)
  }

  override initEvent(): void {
    this.listen(dataHub.itemInfoList, E.ItemList_Update, this.updateSelection)
    this.listen(dataHub.chenghaoInfo, [E.Chenghao_Info_Update, E.Chenghao_Wear_Update], this.updateSelection)
  }

  override setParams(params?: IdParam): void {
    super.setParams(params)
    const { honours } = this
    const first = honours.find(({ id }) => id === idIn(params)) ?? this.selected ?? honours[0]
    if (!first) return
    this.ui.listView.setRows(honours, ChenghaoItem, {
      scrollTo: honours.indexOf(first),
      setup: (row, honour) => {
        row.setSelected(honour === this.selected)
        row.addTouchCallBack(() => this.select(honour))
      },
    })
    this.select(first)
  }

  /** Also redraws the marks of the rows. */
  private select(honour: Honour): void {
    this.selected = honour
    for (const row of this.ui.listView.getItems()) row.setSelected(row.data === honour)
    this.updateSelection()
  }

  // ---- drawing

  private updateSelection(): void {
    const { ui, selected: honour } = this
    if (!honour) return
    const isActive = dataHub.chenghaoInfo.isActive(honour.id)
    const quality = honour.needItems[0]?.getQuality() ?? 0
    ui.nameLbl.setString(UIConst.getColorStyleStrByQuality(text(Number(honour.desc[0])), quality))
    ui.Label22.setStringById(isActive ? GrowthText.timeLeft : GrowthText.validFor)
    this.preview.show(honour.id)
    this.drawAction(honour, isActive)
    this.drawTime(honour, isActive)
  }

  private drawAction({ id, needItems: [need] }: Honour, isActive: boolean): void {
    const { btn, Image25: icon, moneyLbl } = this.ui
    const { chenghaoInfo, itemInfoList } = dataHub
    const isWorn = isActive && chenghaoInfo.isWear(id)
    btn.setCommonSkin(isWorn ? 'btn_btn201' : 'btn_btn202')
    btn.setString(
      isWorn ? text(SharedText.cancel) + text(GrowthText.wearTitle) : text(isActive ? GrowthText.wearTitle : SharedText.activate),
    )
    btn.setReddot(chenghaoInfo.canActive(id, true))
    const item = isActive ? null : need?.template
    const held = item ? itemInfoList.getItemCount(item.id) : 0
    icon.setVisible(!!item)
    moneyLbl.setString(item ? `${redIf(held < need.count, need.count)}/${held}` : '')
    if (item) icon.loadSheetPic(item.sheet_pic, item.pic)
  }

  private drawTime(honour: Honour, isActive: boolean): void {
    const { timeLbl } = this.ui
    this.countDown?.dispose()
    this.countDown = null
    if (honour.validDate === FOR_GOOD) timeLbl.setString(UIConst.getColorString(text(GrowthText.forever), OnPaper.good))
    else if (!isActive) timeLbl.setString(dataHub.systemDateInfo.secondsToDateString7(honour.validDate))
    else {
      const secondsLeft = (dataHub.chenghaoInfo.getTime(honour.id) ?? 0) - now()
      this.countDown = countDownOn(timeLbl, TimeFormat.twoUnits)
      if (secondsLeft > 0) this.countDown.start(secondsLeft, null, () => this.select(honour), undefined, this)
    }
  }

  // ---- taps

  private onAction(): void {
    if (!this.selected) return
    const { id, needItems } = this.selected
    const { chenghaoInfo: info } = dataHub
    const { commonMessageSender: sender, tipsManager } = managerHub
    if (info.isActive(id)) sender.sendChenghaoWear(info.isWear(id) ? 0 : id)
    else if (info.canActive(id)) sender.sendChenghaoJihuo(id)
    else if (needItems[0]) tipsManager.showItemNotEnoughTip(needItems[0].tempId)
  }

  /** The three rates are always listed, even if they are 0. */
  private showTotals(): void {
    const rates = RATE_PROPERTIES.map(id => PropertyType.createPropertyItem(id, 0))
    this.showPanel(PanelId.gemPropertyPanel, [[...activeProperties(this.honours), ...rates], text(GrowthText.titleTotals), false])
  }

  private showCostTip(): void {
    const need = this.selected?.needItems[0]
    if (need) managerHub.tipsManager.showItemTip(need)
  }
}
