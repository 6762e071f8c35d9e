import { VideoConst } from '#battle/replay/videoConst.table'
import { ItemId, PayType } from '#config/items/itemId.table'
import * as M from '#features/dungeons/tower/messages'
import { configHub } from '#hubs'
import { type Feature, on, onNotice, playerState } from '../../game/feature'
import type { Player } from '../../game/player'
import { Reason, refuse } from '../../game/refusal'
import { fightAndRecord } from '../fights/fights'
import { monsterSide, playerSide } from '../fights/sides'
import { type Amount, amountsOf, countOf, give, pay, take } from '../gear/bag'
import { profile } from '../profile/player'

const TICKET = ItemId.ADVANCE_PRISON_TICKET
const FLOORS_A_BASE = 10
/** The last floors of the table come round again. */
const [REPEATED, LAST_ROW] = [100, 400]
const Box = { none: 0, waits: 1, claimed: 2 } as const
/** Tickets come by themselves up to this many, one in so many seconds. */
const [REFILLED, REFILL_TIME] = [10, 7200]
/** Where obtained items come from: the client takes the lift to the next base when it has shown them. */
const BOX_SOURCE = 20
const BOX_FIRST = '请先领取本层的宝箱'

const state = playerState('tower', ({ veteran }) => ({
  /** The highest passed floor. */
  floor: veteran ? 236 : 0,
  box: (veteran ? Box.claimed : Box.none) as number,
  /** When the next ticket comes, in seconds; 0 = not before one is spent. */
  nextTicket: 0,
}))

export const towerFloor = (player: Player): number => state(player).floor

const limits = () => configHub.conditionTemplateList.getAdvancePrisonTicketInfos()

const rowOf = (floor: number) =>
  configHub.advancePrisonTemplateList.getInfo(floor) ??
  configHub.advancePrisonTemplateList.getInfo(((floor - 1) % REPEATED) + LAST_ROW - REPEATED + 1)

/** A jump has no fights: it takes the floors whose recommended power the player has. */
const canPass = (player: Player, floor: number): boolean => {
  const row = rowOf(floor)
  return row !== null && floor <= limits()[3] && profile(player).fight >= row.showFight
}

const awardsOf = (floor: number): Amount[] => [
  { itemId: ItemId.MONEY_ITEMID_COOPER, count: 1000 + floor * 100 },
  { itemId: ItemId.TITLE_ITEM_ID, count: 1 + Math.floor(floor / 20) },
]

const told = (player: Player) => {
  const { floor, box, nextTicket } = state(player)
  // The count on the wire has one byte.
  const ticketCount = Math.min(countOf(player, TICKET), 127)
  return { towerId: floor, passBaseType: box, ticketCount, addTicketTime: nextTicket }
}

function spendTicket(player: Player): boolean {
  if (!take(player, [{ itemId: TICKET, count: 1 }])) return false
  const own = state(player)
  if (countOf(player, TICKET) < REFILLED) own.nextTicket ||= player.server.clock.seconds + REFILL_TIME
  return true
}

function pass(player: Player, floor: number): void {
  state(player).floor = floor
  state(player).box = floor % FLOORS_A_BASE === 0 ? Box.waits : Box.none
}

/** The box of a base stands in the way of the next floor. */
const isBlocked = (player: Player) => state(player).box === Box.waits

function fight(player: Player): void {
  const floor = state(player).floor + 1
  const row = rowOf(floor)
  if (isBlocked(player)) refuse(BOX_FIRST)
  if (!row || floor > limits()[3] || !spendTicket(player)) return
  const enemy = monsterSide(row.monsterList, row.showFight)
  const { isWin: isWon } = fightAndRecord(player, { type: VideoConst.Video_Type1, gateId: floor, own: playerSide(player), enemy })
  const awards = isWon ? awardsOf(floor) : undefined
  if (isWon) pass(player, floor)
  player.send(M.AdvancePrisonBattleMessage, {
    result: isWon ? 1 : 0,
    ...told(player),
    awards,
    showNow: isWon ? false : undefined,
  })
  if (awards) give(player, awards)
}

/** Up to the next box, as far as the team is strong enough. */
function jump(player: Player): void {
  const from = state(player).floor
  if (isBlocked(player)) refuse(BOX_FIRST)
  if (!canPass(player, from + 1)) refuse('战力不足，无法跳层')
  if (!spendTicket(player)) return
  const awards: Amount[] = []
  let floor = from
  do {
    floor++
    awards.push(...awardsOf(floor))
  } while (floor % FLOORS_A_BASE !== 0 && canPass(player, floor + 1))
  pass(player, floor)
  player.send(M.AdvancePrisonJumpMessage, {
    ...told(player),
    towerIdBefore: from,
    jumpNum: floor - from,
    jumpAddTicketCount: 0,
    awards,
  })
  give(player, awards)
}

export const tower: Feature = {
  login: { modes: player => player.send(M.AdvancePrisonLevelMessage, { loginTowerId: state(player).floor }) },
  requests: [
    on(M.AdvancePrisonInfoRequest, player => player.send(M.AdvancePrisonInfoMessage, told(player))),
    on(M.AdvancePrisonBattleRequest, fight),
    on(M.AdvancePrisonJumpRequest, jump),
    on(M.AdvancePrisonAwardRequest, player => {
      if (!isBlocked(player)) refuse(Reason.nothingToClaim)
      state(player).box = Box.claimed
      player.send(M.AdvancePrisonInfoMessage, told(player))
      give(player, amountsOf(configHub.conditionTemplateList.getAdvancePrisonAwards()), BOX_SOURCE)
    }),
    on(M.AdvancePrisonBuyTicketRequest, (player, { count }) => {
      const [, , price, , most] = limits()
      if (countOf(player, TICKET) + count > most) refuse(Reason.atMaximum)
      if (count <= 0 || !pay(player, PayType.Gold, count * price)) return
      give(player, [{ itemId: TICKET, count }])
      player.send(M.AdvancePrisonBuyTicketMessage, told(player))
    }),
    onNotice(M.AdvancePrisonCloseRequest),
  ],
  tick(player) {
    const own = state(player)
    if (own.nextTicket === 0 || player.server.clock.seconds < own.nextTicket) return
    give(player, [{ itemId: TICKET, count: 1 }])
    own.nextTicket = countOf(player, TICKET) < REFILLED ? own.nextTicket + REFILL_TIME : 0
    player.send(M.AdvancePrisonBuyTicketMessage, told(player))
  },
  commands: {
    tower(player, { floor }) {
      pass(player, Number(floor))
      player.send(M.AdvancePrisonInfoMessage, told(player))
    },
  },
}
