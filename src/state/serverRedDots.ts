import { RedDot as R } from '../config/redDotId.table'
import { ActivityTypeId as A } from '../features/activities/week/activityTypeId.table'
import { dataHub } from '../hubs'
import type { RedDotManager } from './redDotManager'

type Effect = (value: number, dots: RedDotManager) => void

const bit = (value: number, index: number) => (value >> index) & 1

/** The value is the count. */
const count =
  (...redDotIds: number[]): Effect =>
  (value, dots) => {
    for (const id of redDotIds) dots.changePopCount(id, value)
  }

/** Each id takes one bit of the value, the first the lowest. */
const bits =
  (...redDotIds: number[]): Effect =>
  (value, dots) => {
    for (const [i, id] of redDotIds.entries()) dots.changePopCount(id, bit(value, i))
  }

const flag =
  (tell: (isRed: boolean) => void): Effect =>
  value =>
    tell(value === 1)

/** Awards wait on a pass. */
const pass = (type: number): Effect => flag(isRed => dataHub.progressAwardInfo.setRedDot(type, isRed))

/** The server only turns these on; the rules of the client turn them off. */
const turnOn =
  (redDotId: number): Effect =>
  (value, dots) => {
    if (bit(value, 0)) dots.changePopCount(redDotId, 1)
  }

/** What the server's pairs mean, by their type. Types without a line mean nothing to this client. */
export const serverRedDots: Readonly<Record<number, Effect>> = {
  2: count(R.blindBox),
  3: (value, dots) => {
    if (value === 1) dots.changePopCount(R.dailyAttendance, 1)
  },
  5: (value, dots) => {
    dots.changePopCount(R.shiKongMiJingTodayFight, bit(value, 0))
    // Once the player has seen the realm, its own state tells.
    if (!dataHub.shiKongMiJingInfo.firstOpenPanel) dots.changePopCount(R.shiKongMiJingTodayAward, bit(value, 1))
  },
  6: bits(R.catHouseGuaJi, R.playCat, R.catHouseInviteInfo),
  7: flag(isRed => dataHub.rankInfo.updateKaifuRankRed(isRed)),
  10: pass(A.ProgressAward_ShouLing),
  11: pass(A.ProgressAward_JueDou),
  12: pass(A.ProgressAward_MaoXian),
  13: turnOn(R.clubApply),
  14: value => {
    if (bit(value, 0)) dataHub.eggHouseInfo.setRedDot(true)
  },
  15: flag(isRed => dataHub.wishBoxInfo.setFreeRedDot(isRed)),
  16: value => {
    if (value === 1) dataHub.handBookInfo.setServerRed(true)
  },
  17: value => {
    for (const kind of [1, 2]) dataHub.friendInfo.updateRedState(kind, bit(value, kind - 1) === 1)
  },
  18: flag(isRed => dataHub.getGoldInfo.updateRed(isRed)),
  19: flag(isRed => dataHub.dailyDealInfo.setDailyDealRedDot(isRed)),
  20: value => {
    for (const kind of [2, 3, 4]) dataHub.limitStoreInfo.updateRedState(bit(value, kind - 2) === 1, kind)
  },
  21: value => {
    for (const kind of [1, 2]) dataHub.rankInfo.updateRankRed(kind, bit(value, kind - 1) === 1)
  },
  22: bits(R.robCatFootBeiQiang),
  24: count(R.artifactHandBook),
  25: pass(A.ProgressAward_DiCheng),
  26: pass(A.ProgressAward_ShiKong),
  27: pass(A.ProgressAward_ZhengTu),
  28: count(R.shopAutoListVipFourRed),
  29: (value, dots) => {
    dots.changePopCount(R.starPatternChouJiangAd, bit(value, 1))
    dots.changePopCount(R.starPattrenLucky, bit(value, 0))
  },
  32: count(R.sailCountRed, R.sailAwardRed),
  33: count(R.starPatternActivityNewBagRed),
  34: count(R.shenBingLiQiActivityNewBagRed),
  35: bits(R.islandwar, R.islandwarLog),
  36: pass(A.ProgressAward_Awakening),
  37: pass(A.ProgressAward_Peerless1),
  38: pass(A.ProgressAward_Peerless2),
  39: pass(A.ProgressAward_Peerless3),
  40: pass(A.ProgressAward_Peerless4),
  42: flag(isRed => {
    dataHub.islandwarInfo.baodianRedDot = isRed
  }),
  43: bits(R.farmAfkAward, R.farmFailLog, R.farmTip),
  44: flag(isRed => {
    const { farmInfo } = dataHub
    farmInfo.baodianRedDot = isRed
    dataHub.progressAwardInfo.setRedDot(A.ProgressAward_ZhuangYuan, isRed && farmInfo.isInActivityRedDotTime())
  }),
  45: pass(A.ProgressAward_Garden),
  47: count(R.shopAutoListVipFourRed2),
}
