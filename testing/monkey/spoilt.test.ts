import { expect, test } from 'vitest'
import { RedDot } from '#config/redDots/redDotId.table'
import { Label, Node2D, stage } from '#engine'
import { Raise } from '#features/heroes/growth/levelOffer'
import { dataHub, managerHub } from '#hubs'
import { itemsOf } from '#server/features/gear/bag'
import { heroesOf, lineUpsOf } from '#server/features/heroes/roster'
import type { SteppedClient } from '../screen/steppedClient'
import { screenClient } from '../screenClient'
import { Monkey } from './monkey'

// The random player must notice each of these faults, which spoil a game that is sound.

const frames = (call: () => void) => managerHub.tickManager.addTick(call, {})
const label = (text: string) => stage.root.addChild(Object.assign(new Label(), { text, fontSize: 20 }))
const lid = () => stage.root.addChild(Object.assign(new Node2D(), { ...stageSize(), touchEnabled: true }))
const stageSize = () => ({ width: stage.width, height: stage.height })
const useNothing = () => managerHub.bagMessageSender.sendUseItem(1, 0, 1)
const someHero = (client: SteppedClient) => Object.entries(heroesOf(client.player))[0]

const cases: [name: string, spoil: (client: SteppedClient) => unknown, fault: RegExp][] = [
  ['an error that was caught and reported', () => frames(() => JSON.parse('{')), /SyntaxError/],
  ['a warning', () => frames(() => console.warn('no such file')), /no such file/],
  [
    'a fault of the server',
    ({ game }) => game.features.push({ tick: () => JSON.parse('{') }),
    /server: tick failed: SyntaxError/,
  ],
  ['a bare text id', () => label(managerHub.yuyanbaoManager.getDescript(987654)), /shows the bare text id 987654/],
  ['an unfilled placeholder', () => label('还差{0}级'), /holds "{0}"/],
  ['a missing value', () => label(`${undefined}级`), /holds "undefined"/],
  ['a screen without a way back', lid, /no taps lead back to the main screen/],
  ['an item too many', ({ player }) => itemsOf(player)[0].count!++, /the count of item \d+ is \d+ on the client and \d+/],
  ['money too much', () => dataHub.selfPlayerInfo.moneyInfo.updateGold(7), /money 1 is 7 on/],
  ['another level of a hero', client => someHero(client)[1].level++, /level and stage of hero/],
  ['another line-up', exchangeTwo, /line-up 1 is/],
  [
    'a red dot that nobody asked again',
    () => managerHub.redDotManager.changePopCount(RedDot.robCatFootBeiQiang, 1),
    /robCatFootBeiQiang was lit until/,
  ],
  ['an offer that the server refuses', () => lid().on('click', useNothing), /offers what the server refuses: request 12003/],
  ['a cost taken twice', payTwice, /one tap paid twice: request/],
  [
    'listeners that stay',
    () => frames(() => dataHub.selfPlayerInfo.on('some', {}, () => {})),
    /listener to some of Object keeps growing/,
  ],
  ['ticks that stay', () => frames(() => managerHub.tickManager.addTick(() => {}, {})), /the tick .* of Object keeps growing/],
  ['nodes that stay', () => frames(leaveNodes), /a node keeps growing/],
  ['pools without an end', fillPool, /a pooled some keeps growing/],
]

/**
 * Exchanges two heroes on the server alone. It leaves no place free: the next new hero would take it, and the client would hear
 * of the whole line-up.
 */
function exchangeTwo({ player }: SteppedClient): void {
  const { places } = lineUpsOf(player).types[1]
  places.unshift(...places.splice(1, 1))
}

function payTwice(client: SteppedClient): void {
  const [id, hero] = someHero(client)
  hero.level--
  lid().on('click', () => {
    for (let i = 0; i < 2; i++) managerHub.commonMessageSender.sendHeroLevelUp(Number(id), Raise.level, 1)
  })
}

/** Leaves behind more nodes than a closing screen takes away. */
function leaveNodes(): void {
  for (let i = 0; i < 5; i++) stage.root.children[0].addChild(new Node2D())
}

function fillPool(): void {
  managerHub.poolManager.getItemByClass('some', Node2D as never)
  frames(() => managerHub.poolManager['pools'].get('some')!.push({} as never))
}

test.each(cases)('the random player finds %s', async (_name, spoil, fault) => {
  const client = await screenClient()
  const monkey = new Monkey(client, 1, 2)
  spoil(client)
  await expect(monkey.play(40)).rejects.toThrow(fault)
})
