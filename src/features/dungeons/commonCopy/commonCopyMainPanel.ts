import { EventType } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { rowsIn } from '#ui/kit/listRow'
import { BasePanel } from '#ui/panels/basePanel'
import { DungeonsText } from '../dungeonsText.table'
import { settingsOf, triesLeft } from './commonCopyRules'
import type { CommonCopyTemplateInfo } from './commonCopyTemplateList'

type View = typeof import('./commonCopyMainPanel.view').default

/** The group of the building that is not open yet. */
const PLACEHOLDER = 9999
const ZIGZAG = { xs: [88, 320], top: 110, step: 245 }
const LOCK_SCALE = 0.6

/** What unlocks the group, or null once it is unlocked. */
function lockText({ sysOpenId }: CommonCopyTemplateInfo): string | null {
  const gate = configHub.systemOpenTemplateList.getItem(sysOpenId)?.open_gate ?? 0
  return dataHub.selfPlayerInfo.currentGateId < gate ? `主线${gate}关解锁` : null
}

/** The building of a copy group. */
class CommonCopyMainItemView extends rowsIn<View>('commonCopyMainPanel').itemView<number> {
  override initUI(): void {
    this.setTouchThrough(true)
    for (const node of [this.ui.mainImg, this.ui.timesBg]) node.addTouchCallBack(this.enter, this)
    this.ui.itemImg.setAnchor(0.5, 0.5)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    if (!this.component) return
    const { ui, data: group } = this
    const settings = settingsOf(group)
    const lock = settings && lockText(settings)
    ui.mainImg.loadOutPic(`resources/ui/outPic/commonCopy/jianzhu${group === PLACEHOLDER ? '' : '00'}${group}.png`)
    for (const node of [ui.taofadikuang, ui.timesBg, ui.itemBg, ui.itemImg]) node.setVisible(settings !== null)
    ui.nameLabel.setString(settings?.name ?? '')
    ui.timesLabel.setString(settings ? (lock ?? `剩余挑战次数：${triesLeft(settings)}`) : '')
    if (!settings) return
    const item = configHub.itemtemplateList.getTemp(settings.showIconId)
    const scale = lock ? LOCK_SCALE : 1
    ui.taofadikuang.setGray(lock !== null)
    ui.itemImg.setScale(scale, scale)
    if (lock) ui.itemImg.setCommonSkin('YXJNzhezhaoWJS')
    else if (item) ui.itemImg.loadSheetPic(item.sheet_pic, item.pic)
  }

  private enter(): void {
    const settings = settingsOf(this.data)
    const refusal = settings ? lockText(settings) : '该副本暂未开放，敬请期待'
    if (refusal) managerHub.tipsManager.showFloatTip(refusal)
    else managerHub.uiManager.showPanel(PanelId.commonCopyInfoPanel, this.data)
  }
}

/** The map with one building for each copy group. */
export class CommonCopyMainPanel extends BasePanel<View> {
  private buildings: CommonCopyMainItemView[] = []

  override initUI(): void {
    const { ui } = this
    this.initFrame('cpbeijingdaditu', 'downLayer/closeBtn')
    ui['topLayer/tipsBtn'].addTouchCallBack(() =>
      this.showPanel(PanelId.playerRullerPanel, { desc: text(DungeonsText.commonCopyRules), title: text(SharedText.howToPlay) }),
    )
    ui.mapList.setScrollType('vertical')
    ui.mapList.getItemNode().addNode(ui.cpbeijingdaditu)
  }

  override initEvent(): void {
    this.listen(dataHub.commonCopyInfo, EventType.Common_Copy_Data_Update, this.updateBuildings)
    this.listen(dataHub.selfPlayerInfo, EventType.Gate_Update, this.updateBuildings)
  }

  override resetView(): void {
    const { mapList, cpbeijingdaditu: map } = this.ui
    const { xs, top, step } = ZIGZAG
    this.buildings = [...configHub.commonCopyTemplateList.getAllCopyTypes(), PLACEHOLDER].map((group, i) => {
      const building = new CommonCopyMainItemView(group)
      building.setPosition(xs[i % xs.length], top + i * step)
      mapList.getItemNode().addNode(building)
      return building
    })
    mapList.setContentViewSize(undefined, Math.max(map.getSize().y, top + (this.buildings.length + 1) * step))
  }

  override renew(): void {
    this.updateBuildings()
  }

  private updateBuildings(): void {
    for (const building of this.buildings) building.updateView()
  }

  override onDormancy(): void {
    for (const building of this.buildings.splice(0)) building.dispose()
    super.onDormancy()
  }
}
