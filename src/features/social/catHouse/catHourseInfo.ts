import { EventType as E } from '#config/eventType.table'
import { PanelId } from '#config/panels/panelId.table'
import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { getOrMake } from '#core/maps'
import { clearFields, setFields } from '#core/record'
import { SECOND_MS } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'
import { configHub, dataHub, managerHub } from '#hubs'
import { heroesByPlace } from '#state/shownHero'
import { SocialText } from '../socialText.table'
import { type Candidate, CatHouseInviteInfo, CatHouseLogInfo, CatHouseMemberInfo } from './catHouseInfos'
import { HOUSE_SIZE, raidLimits } from './catRules'
import * as M from './messages'
import { RobCatFoodItemInfo, RobCatFoodMyItemInfo, RobCatFoodRecordInfo } from './robCatFoodInfos'

const HOLDER_CHANGED = '占领玩家有变更，关闭本界面后将自动刷新'

const candidates = (players: readonly Candidate[]) => players.map(player => new CatHouseInviteInfo().setData(player))

function tellIfChanged(result: number): void {
  if (result === M.RaidResult.gone || result === M.RaidResult.otherHolder) managerHub.tipsManager.showFloatTip(HOLDER_CHANGED)
}

/** The player's cat house, and the cat-food raid. */
export class CatHourseInfo extends EventDispatcherBase {
  /** Id of the player's house; 0 without one. */
  id = 0
  leaderId = 0
  memberNum = 0
  readonly maxRoomNum = HOUSE_SIZE
  /** The players of the house, the leader included. */
  friendsList: CatHouseMemberInfo[] = []
  /** The leader of the house. */
  catHourseFriendsInfo: CatHouseMemberInfo | null = null
  // Unclaimed earnings: the player's own, and those from roommates.
  selfShouYINum = 0
  memberShouYINum = 0
  guajiTimeSeconds = 0
  playCatTimes = 0
  // Milliseconds of server time: the last collection and the last play.
  getTime = 0
  playCatTime = 0
  /** Results of the last search, for players to invite or for a house to help. */
  serchList: CatHouseInviteInfo[] = []
  /** Last refresh of either search, by `uptime`. */
  frushTime = 0
  /** Nick of the player who was last asked for help, escaped for rich text. */
  selectNick = ''
  inviteList: CatHouseInviteInfo[] = []
  logList: CatHouseLogInfo[] = []

  robTicketCount = 0
  /** Since when the next ticket is being restored, in seconds of server time. */
  robTicketTime = 0
  /** The player's own food, by quality. */
  readonly robMyItemInfos = new Map<number, RobCatFoodMyItemInfo>()
  /** By food id. */
  readonly robFoodList = new Map<number, RobCatFoodItemInfo>()
  robRcordList: RobCatFoodRecordInfo[] = []
  /** The quality of the food of the last accepted raid, 0 before any. */
  successGetFoodId = 0

  // ---- the house

  onCatHourseInfoReturn({ id, leaderId, memberNum }: Infer<typeof M.HouseMessage>): void {
    this.id = id
    this.leaderId = leaderId
    this.memberNum = memberNum
    if (id > 0)
      this.catHourseFriendsInfo = this.friendsList.find(({ userId }) => userId === leaderId) ?? this.catHourseFriendsInfo
    else {
      this.catHourseFriendsInfo = null
      this.friendsList = []
      this.event(E.CatHourse_Friends_Update)
    }
    this.event(E.CatHourse_Update)
  }

  onCatHourseFriendReturn({ members }: Infer<typeof M.MembersMessage>): void {
    this.friendsList = members.map(member => new CatHouseMemberInfo().setData(member))
    this.memberNum = members.length
    this.catHourseFriendsInfo = this.friendsList.find(({ userId }) => userId === this.leaderId) ?? null
    this.catHourseFriendsInfo?.setLearder(true)
    this.event(E.CatHourse_Friends_Update)
  }

  onCatHourseGetReturn({ ownEarnings, fromMembers, getTime, idleSeconds }: Infer<typeof M.EarningsMessage>): void {
    this.selfShouYINum = ownEarnings
    this.memberShouYINum = fromMembers
    this.getTime = getTime * SECOND_MS
    this.guajiTimeSeconds = idleSeconds
    this.event(E.CatHourse_GetTime_Update)
  }

  onCatHoursePlayReturn({ count, time }: Infer<typeof M.PlaysMessage>): void {
    this.playCatTimes = count
    this.playCatTime = time * SECOND_MS
    this.event(E.CatHourse_PlayCat_Update)
  }

  onCatHourseInviteListReturn(players: readonly Candidate[]): void {
    this.serchList = candidates(players)
    this.event(E.CatHourse_InviteSearchResult_Update)
  }

  onCatHourseHelpListReturn(players: readonly Candidate[]): void {
    this.onCatHourseInviteListReturn(players)
  }

  onCatHourseInviteReturn(result: number): void {
    if (result === M.InviteResult.sent) this.event(E.CatHourse_Invest_Success)
    else if (result === M.InviteResult.hasHouse) managerHub.tipsManager.showFloatDesc(SocialText.alreadyHasRoommate)
    else if (result === M.InviteResult.askedToday) managerHub.tipsManager.showFloatDesc(SocialText.invitedToday)
  }

  onCatHourseHelpReturn(result: number): void {
    if (result === M.HELPED) managerHub.tipsManager.showFloatDesc(SocialText.catHelped, this.selectNick)
  }

  onCatHourseLogReturn({ lines }: Infer<typeof M.HouseLogMessage>): void {
    this.logList = lines.map(line => new CatHouseLogInfo().setData(line))
    this.event(E.CatHourse_Log_Update)
  }

  onCatHourseBeiInviteListReturn(players: readonly Candidate[]): void {
    this.inviteList = candidates(players)
    this.event(E.CatHourse_Invite_Update)
  }

  /** Nothing to do: the house arrives in messages of its own. */
  onCatHourseBeiInviteResultReturn(): void {}

  getHaveCatHourse(): boolean {
    return this.catHourseFriendsInfo !== null
  }

  getHourseLeader(): CatHouseMemberInfo | null {
    return this.catHourseFriendsInfo
  }

  leaderIsSelf(): boolean {
    return this.catHourseFriendsInfo?.userId === dataHub.selfPlayerInfo.userId
  }

  deleteOneSerchInfo(candidate: CatHouseInviteInfo): void {
    this.serchList = this.serchList.filter(other => other !== candidate)
    this.event(E.CatHourse_InviteSearchResult_Update)
  }

  // ---- the raid

  robCatFoodTicketUpdate({ count, time }: Infer<typeof M.TicketsMessage>): void {
    this.robTicketCount = count
    this.robTicketTime = time
    this.event(E.RobCatFood_Time_Update)
  }

  robCatFoodMyInfoUpdate({ slots }: Infer<typeof M.SlotsMessage>): void {
    for (const slot of slots)
      setFields(
        getOrMake(this.robMyItemInfos, slot.quality, () => new RobCatFoodMyItemInfo()),
        slot,
      )
    this.event(E.RobCatFood_MyInfo_Update)
  }

  robCatFoodListUpdate({ mode, foods = [], goneIds = [] }: Infer<typeof M.FoodsMessage>): void {
    const list = this.robFoodList
    const isOtherList =
      mode === M.ListChange.replace || mode === M.ListChange.remove || foods.some(({ foodId }) => !list.has(foodId))
    if (mode === M.ListChange.replace) list.clear()
    for (const food of foods)
      setFields(
        getOrMake(list, food.foodId, () => new RobCatFoodItemInfo()),
        food,
      )
    for (const id of goneIds) list.delete(id)
    if (isOtherList) this.event(E.RobCatFood_List_Update)
    else this.event(E.RobCatFood_ListInfo_Update, [foods.map(({ foodId }) => foodId)])
  }

  robCatFoodRobTarUpdate({ foodId, result, team }: Infer<typeof M.TargetMessage>): void {
    const food = this.robFoodList.get(foodId)
    tellIfChanged(result)
    if (!food || !team) return
    food.fight = team.fight
    food.heroList = heroesByPlace(team.heroes)
    managerHub.uiManager.showPanel(PanelId.robCatFoodInfoPanel, food)
  }

  robCatFoodBattleUpdate({ foodId, result }: Infer<typeof M.RaidMessage>): void {
    const food = this.robFoodList.get(foodId)
    tellIfChanged(result)
    if (food && result === M.RaidResult.accepted) this.successGetFoodId = food.quality
  }

  // Nothing to do: slots, tickets and the list arrive in messages of their own.
  robCatFoodGetAwardUpdate(): void {}
  robCatFoodBuyCountUpdate(): void {}

  robCatFoodRecordUpdate({ raids }: Infer<typeof M.RaidLogMessage>): void {
    for (const raid of raids) this.robRcordList.push(new RobCatFoodRecordInfo().setData(raid, dataHub.selfPlayerInfo.userId ?? 0))
    this.event(E.RobCatFood_Logs)
  }

  clearRecordList(): void {
    this.robRcordList = []
  }

  /** Called when the player confirms the raid line-up; the open raid dialog then sends the request. */
  robCatFoodBattleEvt(): void {
    this.event(E.RobCatFood_Battle)
  }

  /** Heroes that guard a food and can't be used elsewhere. */
  getMyRobHeroIds(): number[] {
    return [...this.robMyItemInfos.values()].flatMap(slot => slot.useHeroIds)
  }

  get hasTicketsToRaid(): boolean {
    return this.robTicketCount >= raidLimits().ticketsNeeded
  }

  /** Whether a food can be collected or taken. */
  getRobCatFoodRedDot(): boolean {
    const slots = this.robMyItemInfos
    for (const slot of slots.values()) if (slot.holdsFood && now() >= slot.endTime && !slot.isAtDayLimit) return true
    for (const quality of configHub.robCatFoodTemplateList.getRobCatFoodTemplateList().keys()) {
      const slot = slots.get(quality)
      if (!slot?.holdsFood && !slot?.isAtDayLimit && this.hasTicketsToRaid) return true
    }
    return false
  }

  clear(): void {
    clearFields(this)
  }
}
