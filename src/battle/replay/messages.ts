import { bool, custom, fromServer, int8, int16, int32, int64, list, question, string, when } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { MessageType as M } from '#net/messageType.table'
import type { VideoFrameData } from './videoFrameData'

// Side 1 is shown as the player's own.

const shownPlayer1 = { playerNick1: string, playerHead1: int32, playerSex1: int8, playerHeadFrame1: int32 }
const shownPlayer2 = { playerNick2: string, playerHead2: int32, playerSex2: int8, playerHeadFrame2: int32 }
const hero = { templateId: int32, starCount: int16, stage: int16, level: int32 }

const fighters = list(int8, {
  ...hero,
  objId: int16,
  currentHp: int64,
  totalHp: int64,
  anger: int16,
  rapid: int16,
  attackSpeed: int16,
  magicSpeed: int16,
  place: int8,
})

const results = list(int8, { ...hero, hurtValue: int64, cureValue: int64, behitValue: int64, isAlive: bool, place: int8 })

const frame = custom<VideoFrameData>(
  from => dataHub.videoList.getFrameFromPool().readData(from),
  (to, value) => value.writeData(to),
  5,
)

/** Asks for a replay that the server keeps. */
export const BattleVideoStartRequest = question(M.Battle_Video_Start, { type: int8, gateId: int32, videoId: int64 })
/** The head of a replay; its data follows. */
export const BattleVideoStartMessage = fromServer(M.Battle_Video_Start, {
  type: int8,
  gateId: int32,
  videoId: int64,
  isFresh: bool, // of a fight that was fought just now
  ...shownPlayer1,
  ...shownPlayer2,
})

const startsFight = (before: { hasTeams: number }) => before.hasTeams === 1
export const BattleVideoDataMessage = fromServer(M.Battle_Video_Data, {
  videoId: int64,
  hasTeams: int8,
  isLast: bool,
  fightList1: when(startsFight, fighters),
  fightList2: when(startsFight, fighters),
  frames: list(int16, frame),
})

export const BattleResultDetailRequest = question(M.Battle_Result_Detail, {
  type: int8,
  gateId: int32,
  videoIds: list(int8, int64),
})
/** The only message that tells who won. */
export const BattleResultDetailMessage = fromServer(M.Battle_Result_Detail, {
  type: int8,
  gateId: int32,
  fights: list(int8, {
    battleIndex: int8,
    videoId: int64,
    canPlay: bool,
    isWin: bool, // side 1
    passTime: int16,
    ...shownPlayer1,
    elfIDList1: list(int8, int32),
    ...shownPlayer2,
    elfIDList2: list(int8, int32),
    playerList1: results,
    playerList2: results,
  }),
})

export const BattleVideoLogRequest = question(M.Battle_Video_Log, { type: int8, gateId: int32 })
export const BattleVideoLogMessage = fromServer(M.Battle_Video_Log, {
  type: int8,
  gateId: int32,
  entries: list(int8, {
    nick: string,
    headId: int32,
    videoList: list(int8, int64),
    level: int16,
    fight: int64,
    relation: int8,
    headFrame: int32,
    unused: int32,
    fameId: int32,
  }),
})
