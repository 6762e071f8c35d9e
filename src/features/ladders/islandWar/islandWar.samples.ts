import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

const FADE_MS = 1000

/** On a Wednesday, when players can fight. Without `standing`, the player has not joined the war. */
const inWar = (standing?: object) => async (hand: Hand) => {
  await hand.command('weekday', { day: 3 })
  await hand.run(3000)
  await hand.backTo('fightPanel')
  if (standing) await hand.command('island', standing)
}

const fromMain = (path: string) => async (hand: Hand) => {
  await hand.open('islandwarMainPanel')
  await hand.run(FADE_MS)
  await hand.tap(path)
}

async function attacked(hand: Hand): Promise<void> {
  await inWar({ score: 1100 })(hand)
  for (const win of [true, false, true]) {
    await hand.command('nextFight', { win })
    await hand.command('act', { name: 'islandAttack' })
  }
}

const main = (name: string, standing: object, path?: string): Sample => ({
  panel: 'islandwarMainPanel',
  name,
  prepare: inWar(standing),
  act: hand => path && hand.tap(path),
})

export default [
  { panel: 'islandwarMainPanel' },
  main('boxes', { score: 1100, fights: 2 }, 'downLayer/dayAwardBtn'),
  main('cloud', { score: 600 }),
  main('storm', { score: 2100 }),
  main('rank', { score: 2600, rank: 30 }),
  main('map', { score: 3200, rank: 12, tickets: 0 }),
  main('fourth', { score: 3200, rank: 4 }),
  main('top', { score: 3200, rank: 3 }),
  { panel: 'islandwarFirstPanel', prepare: inWar() },
  { panel: 'islandwarFightPanel', prepare: inWar({ score: 600, tickets: 0 }), open: fromMain('downLayer/btn') },
  { panel: 'islandwarFightLogPanel', prepare: attacked },
  { panel: 'islandwarFightLogPanel', name: 'empty' },
  { panel: 'islandwarDuanAwardPanel', prepare: inWar({ score: 1100 }), open: fromMain('topLayer/duanBtn') },
  { panel: 'islandwarSeasonAwardPanel', prepare: inWar({ score: 3200, rank: 7 }) },
  { panel: 'islandwarSeasonAwardPanel', name: 'outside', prepare: inWar() },
] satisfies Sample[]
