import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { setSkipsArenaReplays } from './arenaSkip'

const fight = (win: boolean) => async (hand: Hand) => {
  setSkipsArenaReplays(true)
  await hand.command('nextFight', { win })
  await hand.open('arenaMainPanel')
  await hand.tap('opponentList/#0/fightBtn')
  await hand.run(1000)
}
const fromArena = (button: string) => async (hand: Hand) => {
  await hand.open('arenaMainPanel')
  await hand.tap(button)
  await hand.run(1500)
}

export default [
  { panel: 'arenaMainPanel', act: hand => hand.run(2500) },
  { panel: 'arenaWinFailPanel', open: fight(true) },
  { panel: 'arenaWinFailPanel', name: 'lost', open: fight(false) },
  { panel: 'arenaRankPanel', open: fromArena('rankBtn') },
  { panel: 'arenaLogsPanel', prepare: hand => fight(true)(hand).then(() => hand.command('act', { name: 'arenaAttack' })) },
  { panel: 'arenaLogsPanel', name: 'empty' },
  { panel: 'arenaAwardDayPanel', open: fromArena('awardBtn') },
  { panel: 'arenaAwardSeasonPanel', prepare: fromArena('awardBtn'), act: hand => hand.run(1500) },
] satisfies Sample[]
