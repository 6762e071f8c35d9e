import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { setSkipsArenaReplays } from './arenaSkip'
import { ArenaResultMessage } from './messages'

const opponent = { type: 1, videoId: 1, targetNick: '爱睡觉的行者', targetHeadId: 3001, targetSex: 1, targetLevel: 900 }

const result = (isWin: boolean) => async (hand: Hand) => {
  const actorScore = isWin ? 20 : -10
  setSkipsArenaReplays(true)
  await hand.push(ArenaResultMessage, {
    ...opponent,
    isWin,
    actorScore,
    targetScore: -actorScore,
    awardList: isWin ? [1, 2] : [3],
  })
  await hand.run(1000)
}

async function fightAndDefend(hand: Hand): Promise<void> {
  setSkipsArenaReplays(true)
  await hand.command('nextFight', { win: true })
  await hand.open('arenaMainPanel')
  await hand.tap('opponentList/#0/fightBtn')
  await hand.command('nextFight', { win: false })
  await hand.command('act', { name: 'arenaAttack' })
}

const fromArena = (button: string) => async (hand: Hand) => {
  await hand.open('arenaMainPanel')
  await hand.tap(button)
  await hand.run(1500)
}

export default [
  { panel: 'arenaMainPanel', act: hand => hand.run(2500) },
  { panel: 'arenaWinFailPanel', open: result(true) },
  { panel: 'arenaWinFailPanel', name: 'lost', open: result(false) },
  { panel: 'arenaRankPanel', open: fromArena('rankBtn') },
  { panel: 'arenaLogsPanel', prepare: fightAndDefend },
  { panel: 'arenaLogsPanel', name: 'empty' },
  { panel: 'arenaAwardDayPanel', open: fromArena('awardBtn') },
  { panel: 'arenaAwardSeasonPanel', prepare: fromArena('awardBtn'), act: hand => hand.run(1500) },
] satisfies Sample[]
