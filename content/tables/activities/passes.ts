import { ItemId as I } from '#config/items/itemId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { MINUTE_SEC } from '#core/time/durations'
import type { OnlineAwardTemplateInfo } from '#features/activities/online/onlineAwardTemplateList'
import type { ProgressRewardTemplateInfo } from '#features/activities/pass/progressRewardTemplateList'
import type { ActivityAdventureTemplateInfo } from '#features/activities/trip/activityAdventureTemplateList'
import { ActivityTempType } from '#features/activities/week/activityTempType'
import { ActivityTypeId as A } from '#features/activities/week/activityTypeId.table'
import type { AccRechargeGiftTemplateInfo } from '#features/activities/welfare/accRechargeGiftTemplateList'
import type { DailyAttendanceTemplateInfo } from '#features/activities/welfare/dailyAttendanceTemplateList'
import type { GateTokenTemplateInfo } from '#features/activities/welfare/gateTokenTemplateList'
import type { SevenLoginTemplateInfo } from '#features/activities/welfare/sevenLoginTemplateList'
import { RechargeFamily as R } from '#features/shops/recharge/rechargeFamily.table'
import { HEROES } from '../../figures/heroes.table'
import { award, awards } from '../awards'
import { Box } from '../items/boxes'
import { cardOf, universalFragment } from '../items/heroes'
import { handbookTasks, trainTasks } from '../profile/tasks'
import { gatePasses, sell } from '../shops/products'
import { prize } from './prizes'

const { MONEY_ITEMID_GOLD: GOLD, MONEY_ITEMID_COOPER: COPPER, STAGE_STONE_TEMPLATE_ID: STAGE, EQUIP_STONE: EQUIP, WISH_BOX_CARD: WISH, GLODEGG_TEMPLATE_ID: EGG } = I

/** Passes: levels, experience of a level, price of the paid track. */
const PASSES: [actType: number, levels: number, exp: number, price: number, variants?: number][] = [
  [A.ProgressAward_JueDou, 30, 100, 6800],      [A.ProgressAward_ShouLing, 30, 100, 6800],  [A.ProgressAward_MaoXian, 30, 100, 6800],
  [A.ProgressAward_DiCheng, 30, 10, 9800, 2],   [A.ProgressAward_ShiKong, 30, 10, 9800, 2], [A.ProgressAward_ZhengTu, 30, 10, 9800],
  [A.ProgressAward_Awakening, 20, 1, 9800],     [A.ProgressAward_islandwarBaoDian, 30, 100, 6800], [A.ProgressAward_ZhuangYuan, 30, 100, 6800], [A.ProgressAward_Garden, 30, 100, 6800],
  [A.ProgressAward_Peerless1, 20, 100, 6800],   [A.ProgressAward_Peerless2, 20, 100, 6800], [A.ProgressAward_Peerless3, 20, 100, 6800], [A.ProgressAward_Peerless4, 20, 100, 6800],
  // All four at once
  [A.ProgressAward_Peerless5, 1, 0, 19800],
 
  [A.Type_GrowthTrain, 5, 60, 0],
]
const familyOf = (actType: number) => {
  if (actType === A.ProgressAward_Peerless5 || ActivityTempType.ProgressAward_PeerlessList.includes(actType)) return R.Type_PeerlessGift
  return actType === A.ProgressAward_Garden ? R.Type_GardenBaoDian : ActivityTempType.getPayTypeByActType(actType)
}
const free = [[GOLD, 30], [STAGE, 20], [EQUIP, 150], [WISH, 1], [COPPER, 50_000]] as const
const paid = [[WISH, 3], [GOLD, 100], [universalFragment(5), 3], [EGG, 2], [Box.heroes, 1]] as const

let lastLevel = 0
export const passLevels: StoredRow<typeof ProgressRewardTemplateInfo>[] = PASSES.flatMap(([act_type, levels, exp, price, variants = 1]) => {
  sell(familyOf(act_type), price, '宝典')
  return Array.from({ length: variants }, (_, variant) =>
    Array.from({ length: levels }, (_, i) => ({
      id: ++lastLevel, act_type, value1: variant + 1, level: i + 1, total_exp: (variant * levels + i + 1) * exp, price, add_exp: exp,
      award: prize(act_type, [...free[i % free.length]]), ex_award: prize(act_type, [...paid[i % paid.length]]),
    })),
  ).flat()
})

let lastTab = 0
const tabs = (actType: number, list: typeof trainTasks) =>
  list.map(({ day, tab, tasks }): StoredRow<typeof ActivityAdventureTemplateInfo> => ({ id: ++lastTab, tabId: day, actType, tabIndex: tab, taskList: tasks.join('|') }))
export const taskTabs = [...tabs(A.ProgressAward_MaoXian, handbookTasks), ...tabs(A.Type_GrowthTrain, trainTasks)]

/** Rounds of online awards; the last one is the big award. */
export const onlineAwards: StoredRow<typeof OnlineAwardTemplateInfo>[] = [
  ...[1, 2, 3].flatMap(round =>
    [1, 3, 5, 10, 20, 30].map((minutes, i) => ({
      id: round * 10 + i + 1, round, isFinal: 0, needOnline: minutes * round * MINUTE_SEC,
      awardKey: prize(A.Type_OnlineAward, [[COPPER, GOLD, EQUIP, STAGE, EGG, WISH][i], [10_000, 20, 100, 20, 1, 1][i] * round]),
    })),
  ),
  { id: 99, round: 3, isFinal: 1, needOnline: 0, awardKey: prize(A.Type_OnlineAward, [universalFragment(5), 10]) },
]

// Welfare

const always = { minOpenDay: 0, maxOpenDay: 9999 }
export const rechargeGifts: StoredRow<typeof AccRechargeGiftTemplateInfo>[] = Array.from({ length: 7 }, (_, i) => ({
  ...always, type: 1, needRecharge: 600, days: i + 1, awardList: awards(...(i === 6 ? [[universalFragment(5), 30] as const] : []), [GOLD, 60 * (i + 1)], [[WISH, EGG, STAGE][i % 3], [2, 2, 60][i % 3] * (i + 1)]),
}))

const calendar = [[GOLD, 30], [COPPER, 50_000], [STAGE, 20], [WISH, 1], [EQUIP, 200], [EGG, 1], [universalFragment(4), 3]] as const
export const attendance: StoredRow<typeof DailyAttendanceTemplateInfo>[] = [
  ...Array.from({ length: 28 }, (_, i) => ({ ...always, type: 1, signDay: i + 1, awardList: awards([calendar[i % 7][0], calendar[i % 7][1] * (1 + Math.floor(i / 7))]) })),
  ...[7, 14, 21, 28].map((signDay, i) => ({ ...always, type: 3, signDay, awardList: awards([universalFragment(4 + (i > 1 ? 1 : 0)), 10]) })),
]

const week = HEROES.filter(one => one.quality === 4)
export const sevenLogins: StoredRow<typeof SevenLoginTemplateInfo>[] = Array.from({ length: 7 }, (_, i) => ({
  minDay: 0, maxDay: 9999, day: i + 1,
  awardList: awards(i === 6 ? [cardOf(141), 1] : i % 2 ? [cardOf(week[i].role), 1] : [WISH, 3 + i]),
}))

const windowed = (...ids: number[]) => [0, 9999, ...ids].join(',')
export const gateTokens: StoredRow<typeof GateTokenTemplateInfo>[] = gatePasses.flatMap((_, i) =>
  Array.from({ length: 20 }, (_, step) => ({
    period: i + 1, id: step + 1, gate: i * 200 + (step + 1) * 10, index: i + 1,
    awards: windowed(step % 2 ? award(COPPER, 50_000) : award(GOLD, 50)),
    extraAwards: step % 5 === 4 ? windowed(award(universalFragment(5), 5), award(GOLD, 300)) : windowed(award(step % 2 ? EGG : WISH, 2), award(STAGE, 50)),
  })),
)
