import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { setFields } from '#core/record'
import { dataHub } from '#hubs'
import { IslandFightMessage } from '../islandWar/messages'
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

const record = (type: number) => () =>
  setFields(dataHub.videoList.getVideo(1), {
    ...{ type, isWin: true },
    ...{ playerNick1: '晨曦旅人', playerHead1: 3001, playerHeadFrame1: 4001, playerSex1: 0 },
    ...{ playerNick2: '爱睡觉的行者', playerHead2: 3001, playerHeadFrame2: 4001, playerSex2: 1 },
  })

const islandLoss = {
  ...{ isWin: false, dayAwardTimes: 9, enemyNick: '云影', enemySex: 1, enemyHeadId: 3001, enemyHeadBgId: 4001 },
  ...{ myDuanLevel_old: 12, myDuanLevel_new: 12, myScore_old: 3000, myScore_new: 3000, myRank_old: 9, myRank_new: 9 },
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
  { panel: 'arenaWinFailPanel', name: 'duel', params: record(99), act: hand => hand.run(1000) },
  {
    panel: 'arenaWinFailPanel',
    name: 'island',
    prepare: hand => hand.push(IslandFightMessage, { flag: 1, result: islandLoss }),
    params: record(12),
    act: hand => hand.run(1000),
  },
  { panel: 'arenaRankPanel', open: fromArena('rankBtn') },
  { panel: 'arenaLogsPanel', prepare: fightAndDefend },
  { panel: 'arenaLogsPanel', name: 'empty' },
  { panel: 'arenaAwardDayPanel', open: fromArena('awardBtn') },
  { panel: 'arenaAwardSeasonPanel', prepare: fromArena('awardBtn'), act: hand => hand.run(1500) },
] satisfies Sample[]
