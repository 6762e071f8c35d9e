import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ValorBattleFightMessage, ValorBattleTeamMessage } from './messages'

const fromLadder = (path: string) => async (hand: Hand) => {
  await hand.command('valor', { duan: 3, rank: 8 })
  await hand.open('valorBattleMainPanel')
  await hand.tap(path)
  await hand.run(1500)
}

const opponent = { nick: '爱睡觉的行者', headId: 3001, sex: 1, headFrame: 4001, videoId: 1 }
const swap = { ...opponent, isVictory: true, minePreRank: 8, mineCurRank: 5, otherPreRank: 5, otherCurRank: 8 }

/** Without reserves. */
const fewHeroes = {
  ...{ serverName: '初阳原野', clubName: '', fight: 1_280_000 },
  monsterList: [101, 118, 122, 126, 141].map((tmpId, i) => ({ place: i + 1, tmpId, star: 3, stage: 12, level: 240 })),
}

async function attacked(hand: Hand): Promise<void> {
  for (const win of [true, false, true]) {
    await hand.command('nextFight', { win })
    await hand.command('act', { name: 'valorAttack' })
  }
}

export default [
  { panel: 'valorBattleMainPanel', prepare: hand => hand.command('valor', { duan: 3, rank: 8 }) },
  { panel: 'valorBattleMainPanel', name: 'last', prepare: hand => hand.command('valor', { duan: 3, rank: 97 }) },
  { panel: 'valorBattleMainPanel', name: 'results', prepare: hand => hand.command('weekday', { day: 7, hour: 23.75 }) },
  { panel: 'personPvpInfoPanel', open: fromLadder('ladder/slots/rank5/head') },
  {
    panel: 'personPvpInfoPanel',
    name: 'fewHeroes',
    open: fromLadder('ladder/slots/rank5/head'),
    act: hand => hand.push(ValorBattleTeamMessage, fewHeroes),
  },
  { panel: 'valorFightResultPanel', prepare: hand => hand.push(ValorBattleFightMessage, swap) },
  { panel: 'valorBattleUpPanel', params: () => [3, 4] as const, act: hand => hand.run(2000) },
  { panel: 'valorBattleRankPanel', open: fromLadder('rankBtn') },
  { panel: 'valorBattleWorldRankPanel', open: fromLadder('kingBtn') },
  { panel: 'valorLogPanel', prepare: attacked },
  { panel: 'valorAwardDayPanel', open: fromLadder('awardBtn') },
  { panel: 'valorAwardSeasonPanel', act: hand => hand.run(1500) },
] satisfies Sample[]
