/*
 * Lays out the messages that the tower exchanges with the server. The replies about the tower
 * share one set of state fields, which AdvancePrisonInfo copies into its own, and a battle or a
 * jump adds what it gave. The purchase of tickets answers with the tickets alone.
 */
import { bool, fromServer, int8, int16, int32, moment, notice, purchase, question, toServer, when } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { awardList } from '#state/itemLayout'

/** The tickets held, and when the next one comes, in seconds of server time. */
const tickets = { ticketCount: int8, addTicketTime: moment }
/** `passBaseType`: 1 = the box of the base can be claimed, 2 = it was claimed. */
const state = { towerId: int32, passBaseType: int8, ...tickets }

export const AdvancePrisonInfoRequest = question(M.Advance_Prison_Info, {})
export const AdvancePrisonInfoMessage = fromServer(M.Advance_Prison_Info, state)
export const AdvancePrisonBattleRequest = purchase(M.Advance_Prison_Battle, {})
/**
 * Only a result of 1 brings awards and showNow. With another result both are absent, so
 * AdvancePrisonInfo keeps its former awardList and opens no win panel.
 */
const won = (fight: { result: number }) => fight.result === 1
export const AdvancePrisonBattleMessage = fromServer(M.Advance_Prison_Battle, {
  result: int8,
  ...state,
  awards: when(won, awardList),
  /** True when no replay follows. */
  showNow: when(won, bool),
})
export const AdvancePrisonAwardRequest = toServer(M.Advance_Prison_Award, {})
export const AdvancePrisonBuyTicketRequest = toServer(M.Advance_Prison_BuyTicket, { count: int8 })
export const AdvancePrisonBuyTicketMessage = fromServer(M.Advance_Prison_BuyTicket, tickets)
export const AdvancePrisonCloseRequest = notice(M.Advance_Prison_CloseView, {})
export const AdvancePrisonLevelMessage = fromServer(M.Advance_Prison_Level, { loginTowerId: int32 })
export const AdvancePrisonJumpRequest = toServer(M.Advance_Prison_Jump, {})
export const AdvancePrisonJumpMessage = fromServer(M.Advance_Prison_Jump, {
  ...state,
  towerIdBefore: int32,
  jumpNum: int16,
  jumpAddTicketCount: int16,
  awards: awardList,
})
