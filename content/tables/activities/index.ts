import { GateTokenTemplateInfo } from '#features/activities/gatePass/gateTokenTemplateList'
import { OnlineAwardTemplateInfo } from '#features/activities/online/onlineAwardTemplateList'
import { ProgressRewardTemplateInfo } from '#features/activities/pass/progressRewardTemplateList'
import { ActivityAdventureTemplateInfo } from '#features/activities/trip/activityAdventureTemplateList'
import { WeekActivityAwardTemplateInfo } from '#features/activities/week/weekActivityAwardTemplateList'
import { WeekActivityGiftTemplateInfo } from '#features/activities/week/weekActivityGiftTemplateList'
import { WeekActivityOpenTemplateInfo } from '#features/activities/week/weekActivityOpenTemplateList'
import { WeekActivityTargetTemplateInfo } from '#features/activities/week/weekActivityTargetTemplateList'
import { AccRechargeGiftTemplateInfo } from '#features/activities/welfare/accRechargeGiftTemplateList'
import { DailyAttendanceTemplateInfo } from '#features/activities/welfare/dailyAttendanceTemplateList'
import { SevenLoginTemplateInfo } from '#features/activities/welfare/sevenLoginTemplateList'
import { FindTemplateInfo } from '#features/shops/draw/findTemplateList'
import { collected, type SampleTables, table } from '../sample'
import { attendance, gateTokens, onlineAwards, passLevels, rechargeGifts, sevenLogins, taskTabs } from './passes'
import { allPrizes } from './prizes'
import rechargeDays from './rechargeDays.table'
import { draws, giftRows, openings, targetRows } from './timed'

export default {
  accRechargeGiftTemplateList: table(AccRechargeGiftTemplateInfo, rechargeGifts),
  activityAdventureTemplatelist: table(ActivityAdventureTemplateInfo, taskTabs),
  dailyAttendanceTemplateList: table(DailyAttendanceTemplateInfo, attendance),
  findTemplateList: table(FindTemplateInfo, draws),
  gateTokenTemplateList: table(GateTokenTemplateInfo, gateTokens),
  onlineAwardTemplateList: table(OnlineAwardTemplateInfo, onlineAwards),
  progressRewardTemplateList: table(ProgressRewardTemplateInfo, passLevels),
  rechargeActivityTemplateList: rechargeDays,
  sevenLoginTemplateList: table(SevenLoginTemplateInfo, sevenLogins),
  weekActivityAwardTemplateList: collected(WeekActivityAwardTemplateInfo, allPrizes),
  weekActivityGiftTemplateList: table(WeekActivityGiftTemplateInfo, giftRows),
  weekActivityOpenTemplateList: table(WeekActivityOpenTemplateInfo, openings),
  weekActivityTargetTemplateList: table(WeekActivityTargetTemplateInfo, targetRows),
} satisfies SampleTables
