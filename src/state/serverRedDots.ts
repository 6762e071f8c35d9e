import { RedDot as R } from '#config/redDots/redDotId.table'
import { activitiesOf } from '#features/activities/week/activityPages'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import { dataHub } from '#hubs'
import type { RedDotManager } from './redDotManager'
import { RedDotPair as Pair } from './redDotPair.table'

type Effect = (value: number, dots: RedDotManager) => void

const bit = (value: number, index: number) => (value >> index) & 1

/** The value of the pair is the count of the dots. */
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

/** The value says whether awards wait on a pass. */
const pass = (type: number): Effect => flag(isRed => dataHub.progressAwardInfo.setRedDot(type, isRed))

/** The server only turns these on; the rules of the client turn them off. */
const turnOn =
  (redDotId: number): Effect =>
  (value, dots) => {
    if (bit(value, 0)) dots.changePopCount(redDotId, 1)
  }

/** What the server's pairs mean. Types without a line mean nothing to this client. */
export const serverRedDots: Readonly<Record<number, Effect>> = {
  ...Object.fromEntries(activitiesOf('pass', 'window', 'track').flatMap(({ pair, type }) => (pair ? [[pair, pass(type)]] : []))),
  [Pair.blindBox]: count(R.blindBox),
  [Pair.dailyAttendance]: (value, dots) => {
    if (value === 1) dots.changePopCount(R.dailyAttendance, 1)
  },
  [Pair.secretRealm]: (value, dots) => {
    dots.changePopCount(R.shiKongMiJingTodayFight, bit(value, 0))
    // After the player has opened the realm, the realm's own state lights the dot.
    if (!dataHub.shiKongMiJingInfo.firstOpenPanel) dots.changePopCount(R.shiKongMiJingTodayAward, bit(value, 1))
  },
  [Pair.catHouse]: bits(R.catHouseGuaJi, R.playCat, R.catHouseInviteInfo),
  [Pair.openingRace]: flag(isRed => dataHub.rankInfo.updateKaifuRankRed(isRed)),
  [Pair.clubApply]: turnOn(R.clubApply),
  [Pair.eggHouse]: value => {
    if (bit(value, 0)) dataHub.eggHouseInfo.setRedDot(true)
  },
  [Pair.wishBox]: flag(isRed => dataHub.wishBoxInfo.setFreeRedDot(isRed)),
  [Pair.heroHandBook]: value => {
    if (value === 1) dataHub.handBookInfo.setServerRed(true)
  },
  [Pair.friends]: value => {
    for (const kind of [1, 2]) dataHub.friendInfo.updateRedState(kind, bit(value, kind - 1) === 1)
  },
  [Pair.copper]: flag(isRed => dataHub.getGoldInfo.updateRed(isRed)),
  [Pair.dailyDeal]: flag(isRed => dataHub.dailyDealInfo.setDailyDealRedDot(isRed)),
  [Pair.limitStore]: value => {
    for (const kind of [2, 3, 4]) dataHub.limitStoreInfo.updateRedState(bit(value, kind - 2) === 1, kind)
  },
  [Pair.ranks]: value => {
    for (const kind of [1, 2]) dataHub.rankInfo.updateRankRed(kind, bit(value, kind - 1) === 1)
  },
  [Pair.robbedCatFood]: bits(R.robCatFootBeiQiang),
  [Pair.artifactHandBook]: count(R.artifactHandBook),
  [Pair.shopAutoList]: count(R.shopAutoListVipFourRed),
  [Pair.starPatternDraw]: (value, dots) => {
    dots.changePopCount(R.starPatternChouJiangAd, bit(value, 1))
    dots.changePopCount(R.starPattrenLucky, bit(value, 0))
  },
  [Pair.sailing]: count(R.sailCountRed, R.sailAwardRed),
  [Pair.starPatternPacks]: count(R.starPatternActivityNewBagRed),
  [Pair.artifactPacks]: count(R.shenBingLiQiActivityNewBagRed),
  [Pair.islandWar]: bits(R.islandwar, R.islandwarLog),
  [Pair.islandPass]: flag(isRed => {
    dataHub.islandwarInfo.baodianRedDot = isRed
    dataHub.progressAwardInfo.setRedDot(A.ProgressAward_islandwarBaoDian, isRed)
  }),
  [Pair.farm]: value => dataHub.farmInfo.setServerRed([0, 1, 2].map(index => bit(value, index) === 1)),
  [Pair.farmPass]: flag(isRed => {
    dataHub.farmInfo.baodianRedDot = isRed
    dataHub.progressAwardInfo.setRedDot(A.ProgressAward_ZhuangYuan, isRed)
  }),
  [Pair.shopAutoList2]: count(R.shopAutoListVipFourRed2),
}
