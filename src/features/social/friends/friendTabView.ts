import { EventType as E } from '#config/eventType.table'
import { OFFER_HUES } from '#config/panels/buttonOutlines.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { configHub, dataHub, managerHub } from '#hubs'
import type { TUIList } from '#ui/kit/tuiList'
import { BasePanel } from '#ui/panels/basePanel'
import { type CountDownUtil, countDownOn, TimeFormat } from '#ui/widgets/countDownUtil'
import { HeadItem } from '#ui/widgets/headItem'
import type { NodePath } from '#view'
import { SocialText } from '../socialText.table'
import { FriendItem, friendPower } from './friendItem'

type View = typeof import('./friendTabView.view').default

interface Tab {
  /** Text ids. */
  title: number
  empty: number
  /** Nodes that are shown in this tab and hidden in others. */
  nodes: readonly NodePath<View>[]
  open(): void
  close?(): void
}

const REQUEST_FLAG = 2
const [REFUSE, ACCEPT] = [0, 1]

const TABS: Readonly<Record<number, Tab>> = {
  [P.friendTabView]: {
    title: SocialText.friends,
    empty: SocialText.noFriends,
    nodes: ['itemList', 'bg1', 'wode', 'btn'],
    open: () => managerHub.friendMessageSender.sendFriendList(),
    close: () => managerHub.friendMessageSender.closeFriendUI(),
  },
  [P.friendTuijianView]: {
    title: SocialText.recommended,
    empty: SocialText.noRecommended,
    nodes: ['itemList2', 'bg2', 'addBtn', 'onekeyBtn'],
    open: () => managerHub.friendMessageSender.sendTuijianList(),
    close: () => managerHub.friendMessageSender.closeTuijianUI(),
  },
  [P.friendRequestTabView]: {
    title: SocialText.requests,
    empty: SocialText.noRequests,
    nodes: ['itemList2', 'bg2', 'allBtn1', 'allBtn2'],
    open() {
      managerHub.friendMessageSender.updateShenQIngList()
      dataHub.friendInfo.updateRedState(REQUEST_FLAG, false)
    },
  },
}

const tell = (words: string) => managerHub.tipsManager.showFloatTip(words)
const hasFreeRefresh = () => configHub.conditionTemplateList.getFriendParams().freeCount > dataHub.friendInfo.freeCount

/** The list of friends, of recommended players or of applicants. */
export class FriendTabView extends BasePanel<View> {
  private countDown!: CountDownUtil
  /** By how many pixels the refresh button is raised to make room for the countdown. */
  private rise = 0

  private get tab(): Tab {
    return TABS[this.getPanelId()]
  }

  private get list(): TUIList<FriendItem> {
    return this.tab.nodes.includes('itemList') ? this.ui.itemList : this.ui.itemList2
  }

  private get players() {
    return dataHub.friendInfo.getFriendList(this.getPanelId())
  }

  override initUI(): void {
    const { ui, tab } = this
    for (const node of Object.values(TABS).flatMap(({ nodes }) => nodes)) ui[node].setVisible(tab.nodes.includes(node))
    ui.titleNameLabel.setStringById(tab.title)
    ui['noLayer/noLabel'].setStringById(tab.empty)
    new HeadItem(ui['wode/headItem']).setSelfHead()
    this.countDown = countDownOn(ui.timeLabel, TimeFormat.twoUnits, 0, SocialText.freeRefreshIn)
    this.rise = ui.btn.getPosition().y - ui.addBtn.getPosition().y
    ui.addBtn.addTouchCallBack(this.refresh, this)
    ui.btn.addTouchCallBack(this.exchangeAllGifts, this)
    ui.onekeyBtn.addTouchCallBack(this.addAll, this)
    ui.allBtn1.addTouchCallBack(() => this.answerAll(REFUSE, '当前没有申请可拒绝'))
    ui.allBtn2.addTouchCallBack(() => this.answerAll(ACCEPT, '当前没有申请可同意'))
  }

  override initEvent(): void {
    const { friendInfo } = dataHub
    this.listen(friendInfo, [E.Firend_UpdateList, E.Firend_UpdateState], this.updateList)
    this.listen(friendInfo, E.Firend_UpdateTime, this.updateRefresh)
    this.listen(friendInfo, E.Common_RedDot_Update, this.updateGiftDots)
  }

  /** The rows are drawn when the server has answered. */
  override resetView(): void {
    const { ui } = this
    const { nick, fight } = dataHub.selfPlayerInfo
    ui['wode/nameLabel'].setClippedString(nick)
    ui['wode/fightLabel'].setString(friendPower(fight))
    ui['wode/countLabel'].setString(dataHub.friendInfo.getFriendCount())
    ui.noLayer.hide()
    this.list.setRows([], FriendItem)
    this.tab.open()
    this.updateRefresh()
  }

  /** The rows stay until the answer comes. */
  override renew(): void {
    this.tab.open()
    this.updateRefresh()
  }

  private updateList(): void {
    const rows = this.players.map(player => ({ panelId: this.getPanelId(), player }))
    this.list.setRows(rows, FriendItem, { scrollTo: 'same', perFrame: 8 })
    this.ui.noLayer.setVisible(rows.length === 0)
    for (const button of [this.ui.allBtn1, this.ui.allBtn2]) button.setGray(rows.length === 0)
    this.ui['wode/countLabel'].setString(dataHub.friendInfo.getFriendCount())
    this.updateGiftButton()
    this.updateRefresh()
  }

  private updateGiftButton(): void {
    const { btn } = this.ui
    btn.setGray(!dataHub.friendInfo.getFriendCanGift())
    btn.setReddot(dataHub.friendInfo.getFriendAwardRed())
  }

  private updateGiftDots(): void {
    this.updateGiftButton()
    for (const row of this.list.getItems()) row.setData(row.data)
  }

  private updateRefresh(): void {
    if (this.getPanelId() !== P.friendTuijianView) return
    const { ui } = this
    const isFree = hasFreeRefresh()
    const wait = dataHub.friendInfo.getLeftTime()
    ui.addBtn.setString(isFree ? '免费刷新' : '刷新10 ')
    ui.addBtn.setHue(isFree ? 'blue' : OFFER_HUES.buy)
    ui['addBtn/money'].setVisible(!isFree)
    // When the countdown ends, the list is requested again, since only the server knows whether a free refresh was restored.
    this.countDown.start(wait, null, wait > 0 ? this.tab.open : null, undefined, this)
    ui.timeLabel.setVisible(!isFree)
    for (const button of [ui.addBtn, ui.onekeyBtn]) button.setPosition(null, ui.btn.getPosition().y - (isFree ? 0 : this.rise))
  }

  private refresh(): void {
    const price = configHub.conditionTemplateList.getFriendParams().useMoneyCount
    if (hasFreeRefresh() || dataHub.getGoldInfo.checkMoney(price)) managerHub.friendMessageSender.updateTuijianList()
  }

  private exchangeAllGifts(): void {
    if (dataHub.friendInfo.getFriendCanGift()) managerHub.friendMessageSender.sendBatchGift()
    else tell('没有可领取或赠送的金币')
  }

  private answerAll(answer: number, whenEmpty: string): void {
    if (this.players.length > 0) managerHub.friendMessageSender.sendBatchAnswer(answer)
    else tell(whenEmpty)
  }

  private addAll(): void {
    if (this.players.length === 0) tell('暂无可添加玩家')
    else if (dataHub.friendInfo.getCanAddFriend()) managerHub.friendMessageSender.sendOnekey()
    else tell('我的好友已满，无法添加')
  }

  override onDormancy(): void {
    this.tab.close?.()
    super.onDormancy()
  }

  override dispose(): void {
    this.tab.close?.()
    super.dispose()
  }
}
