import { test } from 'vitest'
import { expectBytes } from '#testing/wireBytes'
import * as M from './messages'

const face = { headId: 7, sex: 1, headFrame: 9 }
const FACE = '07000000 01 09000000'
const home = { userId: 2, nick: 'a', serverId: 3, serverName: 'b' }
const HOME = '0200000000000000 010061 03000000 010062'
const growth = { star: 4, stage: 5, level: 6 }
const GROWTH = '0400 0500 06000000'

test('the messages of the valor ladder have the expected bytes', () => {
  expectBytes(
    M.ValorBattleListMessage,
    { players: [{ rank: 1, userId: 2, nick: 'a', serverId: 3, ...face }] },
    `01 0100 0200000000000000 010061 03000000 ${FACE}`,
  )
  expectBytes(
    M.ValorBattleTeamMessage,
    { serverName: 'a', clubName: '', fight: 8, monsterList: [{ place: 2, tmpId: 101, ...growth }] },
    `010061 0000 0800000000000000 01 02 65000000 ${GROWTH}`,
  )
  expectBytes(
    M.ValorBattleFightMessage,
    { isVictory: true, videoId: 2, nick: 'a', ...face, minePreRank: 8, mineCurRank: 5, otherPreRank: 4, otherCurRank: 3 },
    `01 0200000000000000 010061 ${FACE} 0800 0500 0400 0300`,
  )
  expectBytes(
    M.ValorBattleRankMessage,
    { ranks: [{ ...home, ...face, duanId: 6, rank: 1, fight: 8, chenghaoId: 4 }] },
    `01 ${HOME} ${FACE} 06 0100 0800000000000000 0400`,
  )
  expectBytes(
    M.ValorBattleLogMessage,
    { logs: [{ isWin: false, userId: 2, name: 'a', serverId: 3, ...face, videoId: 4, rankStart: 5, rankEnd: 6 }] },
    `01 00 0200000000000000 010061 03000000 ${FACE} 0400000000000000 0500 0600`,
  )
  expectBytes(
    M.ValorBattleKingMessage,
    {
      kings: [
        { ...home, fight: 8, sex: 2, styleId: 10, wingId: 11, mountId: 12, heroes: [{ place: 1, templateId: 101, ...growth }] },
      ],
    },
    `01 ${HOME} 0800000000000000 02 0a00 0b00 0c00 01 01 65000000 ${GROWTH}`,
  )
})
