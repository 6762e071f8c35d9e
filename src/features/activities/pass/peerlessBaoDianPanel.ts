import { EventType } from '#config/eventType.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { DAY_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { dataHub, managerHub } from '#hubs'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../activitiesText.table'
import { ActivityTempType as A } from '../week/activityTempType'
import { activities } from '../week/activityTypeId.table'
import { passProduct } from './passRules'
import { drawLevel, drawPassButton, PassTrack, ProgressRewardsCell, ProgressRewardsItem } from './passTrack'
import { activityOf } from './progressAwardInfo'
import { previewLists } from './rewardList'

type View = typeof import('./peerlessBaoDianPanel.view').default

const FOLDER = 'resources/ui/peerlessBaoDianPanel/peerlessBaoDianPanel'
const TABS = [1, 2, 3, 4] as const
const TRACKS = A.ProgressAward_PeerlessList
const { ProgressAward_Peerless5: PEERLESS, ProgressAward_Garden: GARDEN } = activities
const GARDEN_LIST_HEIGHT = 580
/** Left edge of the main button, alone and beside the offer. */
const BUTTON_X = { alone: 200, beside: 28 }

class PeerlessBaoDianCell extends ProgressRewardsCell {
  static override readonly prefab = `${FOLDER}_cell.lh`
}

class PeerlessBaoDianItem extends ProgressRewardsItem {
  static override readonly prefab = `${FOLDER}_item.lh`
  protected override readonly cellClass = PeerlessBaoDianCell

  protected override get caption(): string {
    const { act_type, level } = this.data.level
    return text(act_type === GARDEN.type ? SharedText.levelNumber : ActivitiesText.dayNumber, level)
  }
}

const priceIn = (textId: number, price: number | undefined) => (price === undefined ? '' : text(textId, price))

/** The four tracks of the peerless pass under their tabs, or the one track of the garden pass. */
export class PeerlessBaoDianPanel extends BasePanel<View> {
  private track!: PassTrack
  private countDown!: CountDownUtil
  private shownType = 0
  /** Start of the run for which the list was built. A looping pass may start again with other awards. */
  private startTime: number | undefined
  private isEnded = true

  private get isGarden(): boolean {
    return this.getPanelId() === P.gardenActivityBaoDianPanel
  }

  /** The activity that gives the page its end and receives its claims. */
  private get pageType(): number {
    return (this.isGarden ? GARDEN : PEERLESS).type
  }

  override initUI(): void {
    const { ui, isGarden } = this
    const { titles, banner } = isGarden ? GARDEN : PEERLESS
    this.track = new PassTrack(ui.itemList, PeerlessBaoDianItem)
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits)
    this.initFrame('jsbdpanelJSBDdaditu', 'closeBtn')
    ui.jsbdpanelJSBDdaditu.loadOutPic(`resources/ui/${banner}`)
    ui.btnLayer.addTouchCallBack(this.buyBtnClick, this)
    for (const i of [1, 2, 3] as const) ui[`titles/title${i}`].setStringById(titles[i - 1])
    for (const node of [ui.btn, ui.slogan]) node.setVisible(!isGarden)
    for (const node of [ui.desc1, ui.progress]) node.setVisible(isGarden)
    if (isGarden) this.initGarden()
    else this.initTabs()
  }

  private initGarden(): void {
    const { ui } = this
    const gained = GARDEN_LIST_HEIGHT - ui.itemList.getSize().y
    for (const node of [ui.titles, ui.itemList]) node.doMove(0, -gained)
    ui.itemList.setSize(null, GARDEN_LIST_HEIGHT)
    ui.desc1.setStringById(ActivitiesText.passHint)
    ui['progress/jia'].addTouchCallBack(() =>
      this.showPanel(P.playerRullerPanel, {
        desc: text(ActivitiesText.gardenPassRules),
        title: text(ActivitiesText.getExperience),
      }),
    )
    ui.previewBtn.addTouchCallBack(() => this.showPanel(P.progressRewardsPeviewPanel, previewLists(GARDEN.type)))
  }

  private initTabs(): void {
    const { ui } = this
    let sum = 0
    for (const i of TABS) {
      const price = passProduct(TRACKS[i - 1], 1)?.price
      sum += price ?? 0
      ui[`btn/btnLabel${i}`].setString(priceIn(SharedText.yuan, price))
      ui[`btn/btn${i}`].addTouchCallBack(() => this.selectTrack(TRACKS[i - 1]))
    }
    ui['offer/oneKeyBtnLayer'].setString(priceIn(ActivitiesText.unlockAllFor, passProduct(PEERLESS.type, 1)?.price))
    ui['offer/oneKeyBtnLayer'].addTouchCallBack(this.oneKeyBtnClick, this)
    ui['offer/btnTipLabel'].setStringById(ActivitiesText.singlePrices, sum)
  }

  override initEvent(): void {
    this.listen(dataHub.progressAwardInfo, EventType.ProgressAward_Info, this.updateItemState)
    this.listen(dataHub.progressAwardInfo, EventType.ProgressAward_Red, this.updateTabs)
    this.listen(dataHub.activityInfo, EventType.Activity_EndInfo, this.updateCountDown)
  }

  override setParams(): void {
    super.setParams()
    managerHub.progressAwardMessageSender.sendOpenPanel(this.pageType)
    this.selectTrack(this.shownType || (this.isGarden ? GARDEN.type : TRACKS[0]))
  }

  private selectTrack(type: number): void {
    if (type === this.shownType) return
    this.shownType = type
    this.updateTabs()
    this.initList()
    this.updateItemState({ actType: type })
  }

  private updateTabs(): void {
    if (this.isGarden) return
    for (const i of TABS) {
      const tab = this.ui[`btn/btn${i}`]
      tab.setSkin(`${FOLDER}/JSBDXZQK0${TRACKS[i - 1] === this.shownType ? 1 : 2}.png`)
      tab.setReddot(dataHub.progressAwardInfo.getRedDot(TRACKS[i - 1]))
    }
  }

  private initList(): void {
    const variant = dataHub.progressAwardInfo.getActValue(this.pageType)
    this.startTime = activityOf(this.pageType)?.startTime
    if (variant !== undefined) this.track.build(this.shownType, variant)
  }

  private updateItemState({ actType }: { actType: number }): void {
    const { pageType, track } = this
    if (actType === this.shownType) {
      const isNewRun = activityOf(pageType)?.startTime !== this.startTime
      if (isNewRun || dataHub.progressAwardInfo.getActValue(pageType) !== track.variant) this.initList()
      track.update()
      if (this.isGarden) drawLevel(this.ui, pageType, track.variant)
    }
    this.updateBtn()
  }

  private updateBtn(): void {
    const { ui, shownType } = this
    drawPassButton(ui.btnLayer, shownType, () => priceIn(SharedText.yuan, passProduct(shownType)?.price))
    ui.previewBtn.setVisible(this.isGarden && dataHub.progressAwardInfo.isBuyAward(shownType))
    this.updateCountDown()
  }

  /** On the first day, a player who has bought no track can buy all four at once. */
  private updateCountDown(): void {
    const { ui, countDown } = this
    const { progressAwardInfo: passes } = dataHub
    const activity = activityOf(this.pageType)
    this.isEnded = !passes.isOpen(this.pageType)
    if (!activity || this.isEnded) {
      this.closePanel()
      return
    }
    const offerLeft = activity.startTime + DAY_SEC - now()
    const hasOffer = !this.isGarden && offerLeft > 0 && !TRACKS.some(type => passes.isBuyAward(type))
    ui.offer.setVisible(hasOffer)
    ui.btnLayer.setPosition(hasOffer ? BUTTON_X.beside : BUTTON_X.alone)
    countDown.setLabelFormat(hasOffer ? ActivitiesText.offerLeft : ActivitiesText.timeLeft)
    if (hasOffer) countDown.start(offerLeft, null, this.updateCountDown, null, this)
    else countDown.start(activity.endTime - now(), null, this.closePanel, null, this)
  }

  private buyBtnClick(): void {
    const { progressAwardInfo: passes } = dataHub
    if (this.isEnded) managerHub.tipsManager.showFloatDesc(SharedText.ended)
    else if (!passes.isBuyAward(this.shownType)) this.showPanel(P.peerlessBaoDianBuyPanel, this.shownType)
    else if (passes.canGetReward(this.shownType)) managerHub.progressAwardMessageSender.sendGetReward(this.pageType)
  }

  private oneKeyBtnClick(): void {
    if (this.isEnded) managerHub.tipsManager.showFloatDesc(SharedText.ended)
    else this.showPanel(P.peerlessBaoDianBuyPanel, PEERLESS.type)
  }
}
