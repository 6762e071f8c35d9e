import { expect, test } from 'vitest'
import { ItemId as I } from '#config/items/itemId.table'
import { ByteBuffer } from '#core/binary/byteBuffer'
import { MissionMessage } from '#features/profile/mission/messages'
import { WishDrawRequest } from '#features/shops/draw/messages'
import { ShopBuyDiffRequest, ShopBuyRequest, ShopGoldRefreshRequest } from '#features/shops/shop/messages'
import { ShopType } from '#features/shops/shop/shopType'
import { FoodState, FoodsMessage, RaidMessage, RaidRequest, RaidScreen, TicketsRequest } from '#features/social/catHouse/messages'
import { ClubSignRequest } from '#features/social/club/messages'
import { AllGiftsRequest, FriendsClosedRequest } from '#features/social/friends/messages'
import { RaceGiftRequest } from '#features/social/rank/messages'
import { RaceRank } from '#features/social/rank/races/races.table'
import { configHub } from '#hubs'
import { AccountLoginRequest, AllRedDotMessage, FloatTipsMessage, HeroLevelRequest } from '#net/messages'
import { RedDotPair } from '#state/redDotPair.table'
import { UpBattleType } from '#state/upBattleType.table'
import { countOf, take } from '../features/gear/bag'
import { lineUpsOf } from '../features/heroes/roster'
import { TestClient, testWorld } from '../testing'
import { allMessages } from '../web/messageNames'
import { Reason } from './refusal'

const { game, lines } = await testWorld()
const client = new TestClient(game).logIn()
const player = game.find('tolve')!
const floats = () => client.heard(FloatTipsMessage).map(({ text }) => text)
const messages = [...(await allMessages())]
const requests = messages.filter(([name]) => name.endsWith('Request'))

test('every request that the client can send has a handler', () => {
  expect(requests.length).toBeGreaterThan(100)
  expect(requests.filter(([, { id }]) => !game.handles(id)).map(([name]) => name)).toEqual([])
})

test('every purchase names an answer, without which the client would send no other', () => {
  const answers = new Set(messages.filter(([name]) => name.endsWith('Message')).map(([, { id }]) => id))
  const purchases = requests.filter(([, { kind }]) => kind === 'purchase')
  expect(purchases.length).toBeGreaterThan(10)
  expect(purchases.filter(([, { id, answer = id }]) => !answers.has(answer)).map(([name]) => name)).toEqual([])
})

test('every message that the client understands is sent by some feature', async () => {
  const sources = import.meta.glob<string>(['../**/*.ts', '!**/*.test.ts'], { eager: true, query: '?raw', import: 'default' })
  const words = new Set(Object.values(sources).flatMap(source => source.match(/\w+Message\b/g) ?? []))
  const names = messages.map(([name]) => name).filter(name => name.endsWith('Message'))
  expect(names.length).toBeGreaterThan(100)
  expect(names.filter(name => !words.has(name))).toEqual([])
})

test('a refused request says why, and a notice stays unanswered', () => {
  client.ask(ClubSignRequest, {})
  expect(floats()).toEqual([])
  client.ask(ClubSignRequest, {})
  expect(floats()).toEqual(['今天已经签到过了'])
  take(player, [{ itemId: I.WISH_BOX_CARD, count: countOf(player, I.WISH_BOX_CARD) }])
  client.ask(WishDrawRequest, { count: 10 })
  expect(floats()).toEqual([Reason.tooPoor])
  client.ask(HeroLevelRequest, { heroId: 1, kind: 1, count: 1 })
  expect(floats()).toEqual([Reason.notNow])
  expect(client.ask(FriendsClosedRequest, {}).ids).toEqual([])
  expect(lines).toEqual([])
})

test('what no screen offers is refused: goods of a shop before it appears, the gift of a race without one, a closed place', () => {
  const gold = countOf(player, I.MONEY_ITEMID_GOLD)
  const { Leader_Shop3: shopId } = ShopType
  client.ask(ShopBuyRequest, { shopTmpId: configHub.shopTemplateList.getShopTmpIdList(shopId, 1)[0], count: 1 })
  client.ask(ShopGoldRefreshRequest, { shopId }).ask(ShopBuyDiffRequest, { shopId, position: 0, count: 1 })
  client.ask(RaceGiftRequest, { type: RaceRank.boxes })
  expect(countOf(player, I.MONEY_ITEMID_GOLD)).toBe(gold)

  const [{ foods = [] }] = client.ask(TicketsRequest, { flag: RaidScreen.opened }).heard(FoodsMessage)
  const { foodId } = foods.find(({ state }) => state === FoodState.free)!
  const { places } = lineUpsOf(player).types[UpBattleType.MainLine]
  const raid = (team: number[]) =>
    client.ask(RaidRequest, { foodId, quality: 0, userId: 0, places: team }).heard(RaidMessage).length
  const inNinth = places.with(0, 0).with(8, places[0])
  expect([raid(inNinth), raid(places)]).toEqual([0, 1])
})

test('a red-dot pair is sent again when it changes or the player logs in again, and only then', () => {
  const REQUESTS_WAIT = 2
  expect(client.ask(AllGiftsRequest, {}).heard(AllRedDotMessage)).toEqual([
    { pairs: [{ type: RedDotPair.friends, value: REQUESTS_WAIT }] },
  ])
  expect(client.ask(AllGiftsRequest, {}).heard(AllRedDotMessage)).toEqual([])
  expect(client.logIn().heard(AllRedDotMessage)).toHaveLength(1)
})

test('the command that counts for tasks tells their progress, and takes only what has a counter', () => {
  client.frames.length = 0
  game.command(player, 'count', { what: 'arenaFights', times: 3 })
  expect(client.heard(MissionMessage).flatMap(({ tasks }) => tasks.map(({ count }) => count))).toContain(3)
  expect(() => game.command(player, 'count', { what: 'gate' })).toThrow('no counter')
})

test('requests for what does not exist leave nothing in the save file, nor anything that the next log-in stumbles over', () => {
  const stranger = new TestClient(game).logIn('stranger')
  const { parts } = stranger.link.player!
  // All bytes of a request are the same, so each of its numbers is one of these, depending on its width. They are ids of nothing.
  const unknownKey = /"(99|25443|1667457891|7161677110969591000)":/
  const payload = new Uint8Array(300_000).fill(99)
  for (const [name, { id }] of requests) {
    if (id === AccountLoginRequest.id) continue
    game.answer(stranger.link, id, new ByteBuffer(payload))
    expect(unknownKey.exec(JSON.stringify(parts))?.[0], name).toBeUndefined()
  }
  stranger.logIn()
  expect(lines).toEqual([])
})
