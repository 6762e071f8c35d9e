import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { PLACES } from '#state/heroInfoList'
import * as M from './messages'

const info = () => dataHub.catHourseInfo

/** The modes, kinds and flags of the requests are defined in `messages.ts`. */
export class CatHouseMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(M.HouseMessage, house => info().onCatHourseInfoReturn(house))
    this.receive(M.MembersMessage, members => info().onCatHourseFriendReturn(members))
    this.receive(M.EarningsMessage, earnings => info().onCatHourseGetReturn(earnings))
    this.receive(M.PlaysMessage, plays => info().onCatHoursePlayReturn(plays))
    this.receive(M.InviteListMessage, ({ players }) => info().onCatHourseInviteListReturn(players))
    this.receive(M.InviteMessage, ({ result }) => info().onCatHourseInviteReturn(result))
    this.receive(M.HelpListMessage, ({ players }) => info().onCatHourseHelpListReturn(players))
    this.receive(M.HelpMessage, ({ result }) => info().onCatHourseHelpReturn(result))
    this.receive(M.HouseLogMessage, log => info().onCatHourseLogReturn(log))
    this.receive(M.InvitationsMessage, ({ players }) => info().onCatHourseBeiInviteListReturn(players))
    this.receive(M.AnswerMessage, () => info().onCatHourseBeiInviteResultReturn())

    this.receive(M.TicketsMessage, tickets => info().robCatFoodTicketUpdate(tickets))
    this.receive(M.SlotsMessage, slots => info().robCatFoodMyInfoUpdate(slots))
    this.receive(M.FoodsMessage, change => info().robCatFoodListUpdate(change))
    this.receive(M.TargetMessage, target => info().robCatFoodRobTarUpdate(target))
    this.receive(M.RaidMessage, answer => info().robCatFoodBattleUpdate(answer))
    this.receive(M.CollectMessage, () => info().robCatFoodGetAwardUpdate())
    this.receive(M.RaidLogMessage, log => info().robCatFoodRecordUpdate(log))
    this.receive(M.BuyTicketsMessage, () => info().robCatFoodBuyCountUpdate())
  }

  sendFriend(mode: number): void {
    this.send(M.MembersRequest, { mode })
  }

  sendGet(): void {
    this.send(M.EarningsRequest, {})
  }

  sendPlay(): void {
    this.send(M.PlayRequest, {})
  }

  sendInviteList(mode: number = M.SearchMode.refresh, name = ''): void {
    this.send(M.InviteListRequest, { mode, name })
  }

  sendInvite(userId: number): void {
    this.send(M.InviteRequest, { userId })
  }

  sendHelpList(mode: number = M.SearchMode.refresh, name = ''): void {
    this.send(M.HelpListRequest, { mode, name })
  }

  sendHelp(userId: number): void {
    this.send(M.HelpRequest, { userId })
  }

  sendLog(): void {
    this.send(M.HouseLogRequest, {})
  }

  sendBeiInviteList(): void {
    this.send(M.InvitationsRequest, {})
  }

  sendBeiInviteResult(userId: number, answer: number): void {
    this.send(M.AnswerRequest, { userId, answer })
  }

  /** Leaves the house, or removes a member from it. */
  sendBeiInvitesAnswer(kind: number, userId = 0): void {
    this.send(M.PartingRequest, { kind, userId })
  }

  sendRobCatFoodTicketInfo(flag: number): void {
    this.send(M.TicketsRequest, { flag })
  }

  sendRobCatFoodTarInfo(foodId: number, userId: number): void {
    this.send(M.TargetRequest, { foodId, userId })
  }

  /** `team`: heroes by place. */
  sendRobCatFoodBattle(foodId: number, quality: number, userId: number, team: ReadonlyMap<number, number>): void {
    const raid = { foodId, quality, userId, places: PLACES.map(place => team.get(place) ?? 0) }
    // A food that no player guards is taken without a fight.
    if (userId === 0) this.send(M.RaidRequest, raid)
    else this.startFight(M.RaidRequest, raid)
  }

  sendRobCatFoodGet(foodId: number, quality: number, kind: number): void {
    this.send(M.CollectRequest, { foodId, quality, kind })
  }

  sendRobCatFoodRecord(): void {
    this.send(M.RaidLogRequest, {})
  }

  sendRobCatFoodBuyCount(count: number): void {
    this.send(M.BuyTicketsRequest, { count })
  }
}
