import { EventType } from '#config/eventType.table'
import { isSystemOpen } from '#config/guide/openRules'
import { PanelId } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import { showItem } from '#ui/cells/showItem'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { ActivitiesText } from '../../activitiesText.table'
import { playFigure } from '../../pages/decorations'
import type { JiTianGiftRecord } from '../welfareRecords'
import type { RechargeActivityAwardTemplateInfo } from './rechargeActivityAwardTemplateList'
import { isDayClaimed, rechargePageFor } from './rechargeDayRules'

type View = typeof import('./limitTimeSkinPanel.view').default

const SKIN = { roleId: 19101, heroId: 101, figureId: 6037 }
/** Recharges count in hundredths of the currency unit. */
const HUNDREDTHS = 100

const giftType = () => configHub.rechargeActivityTemplateList.LimitTimeSkin

function currentOffer(): { record: JiTianGiftRecord; row: RechargeActivityAwardTemplateInfo } | null {
  const record = dataHub.wonderActivityInfo.getJiTianDataByType(giftType())
  const row = record && configHub.rechargeActivityAwardTemplateList.getDataByDayType(record.openDays, giftType())[0]
  return record && row ? { record, row } : null
}

/** A skin for new accounts that reach a recharge total in time. */
export class LimitTimeSkinPanel extends BasePanel<View> {
  private countDown!: CountDownUtil

  override initUI(): void {
    const { ui } = this
    const { roleTemplateList: roles } = configHub
    const skin = roles.getInfo(SKIN.roleId)
    dataHub.wonderActivityInfo.setLimitTimeSkinRed()
    this.initFrame('bg', 'closeBtn')
    ui.btn.setString(text(SharedText.go))
    ui.btn.addTouchCallBack(this.btnClickHandler, this)
    ui['chakan/lookBtn'].setStringById(ActivitiesText.previewSkin)
    ui.chakan.addTouchCallBack(this.lookHandler, this)
    if (skin) ui.tipsLabel.setStringById(ActivitiesText.skinForRecharge, roles.getInfo(skin.firstRoleId)?.name ?? '', skin.name)
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits, 0, ActivitiesText.timeLeft)
    playFigure(ui.rolePos, SKIN.figureId, 'idle', { scale: 1.2 })
  }

  override initEvent(): void {
    this.listen(dataHub.wonderActivityInfo, [EventType.JiTianGift_Info_Update, EventType.JiTianGift_Get_Update], this.updateView)
    this.listen(dataHub.selfPlayerInfo, EventType.selfPlayerInfo_AllRecharge_Info, this.updateView)
  }

  override resetView(): void {
    this.updateView()
  }

  updateView(): void {
    const { ui } = this
    const offer = currentOffer()
    if (!offer) return
    const { record, row } = offer
    if (isDayClaimed(record, row.day)) {
      this.closePanel()
      return
    }
    const goal = configHub.rechargeActivityTemplateList.getItemInfo(giftType())?.needRecharge ?? 0
    const isReached = row.day <= record.dayConut
    ui.rechargeLabel.setStringById(
      ActivitiesText.rechargeProgress,
      dataHub.selfPlayerInfo.AllRechargeCount / HUNDREDTHS,
      goal / HUNDREDTHS,
    )
    showItem(ui.gridPos, row.awardList[0] ?? null)
    ui.btn.setReddot(isReached)
    ui.btn.setHue(isReached ? 'green' : 'yellow')
    ui.btn.setString(text(isReached ? SharedText.claim : SharedText.go))
    this.countDown.start(dataHub.wonderActivityInfo.getLimitTimeSkinSurplusTime(), null, this.closePanel, null, this)
  }

  private btnClickHandler(): void {
    const offer = currentOffer()
    if (offer && offer.row.day <= offer.record.dayConut)
      managerHub.wonderActivityMessageSender.sendJiTianGet(giftType(), offer.row.priceType, offer.row.day)
    else this.showPanel(rechargePageFor('skin'))
  }

  private lookHandler(): void {
    if (!isSystemOpen(PanelId.heroFashionPanel, true)) return
    const hero = new HeroItemInfo(SKIN.heroId)
    hero.skinId = SKIN.roleId
    this.showPanel(PanelId.heroFashionPanel, hero)
  }
}
