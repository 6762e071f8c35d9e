/*
 * Declares the layouts of the welfare messages, each bound to a message type and a direction. A
 * request and its answer often share one type and differ only in direction and fields. Names,
 * order and widths belong together: the widths and the order form the binary format, and the names
 * become the keys that the receiving code reads.
 */
import { fromServer, int8, int16, int32, list, moment, notice, question, toServer, uint32 } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

// Flags hold a bit for each day, the lowest for the first.

// Daily attendance

export const AttendanceRequest = question(M.DailyAttendance_Info, {})
/**
 * Recharges on days 1 and 3 set the bits 1 and 4, so `rechargeDays` is 5.
 */
export const AttendanceMessage = fromServer(M.DailyAttendance_Info, {
  openDay: int16,
  dayCount: int8,
  claimedDay: int8,
  /** Days on which the player recharged, and those whose award was claimed a second time for it. */
  rechargeDays: uint32,
  reclaimedDays: uint32,
  claimedMilestone: int8,
})
export const AttendanceAwardRequest = toServer(M.DailyAttendance_GetAward, {})
/**
 * Holds only what a claim can change, the last claimed day and the flags of second claims; the
 * other attendance values are not sent again.
 */
export const AttendanceAwardMessage = fromServer(M.DailyAttendance_GetAward, { claimedDay: int8, reclaimedDays: uint32 })
export const AttendanceMilestoneRequest = toServer(M.DailyAttendance_GetCurrentAward, {})
export const AttendanceMilestoneMessage = fromServer(M.DailyAttendance_GetCurrentAward, { claimedMilestone: int8 })
export const AttendanceCloseRequest = notice(M.DailyAttendance_ClosePanel, {})

// Privilege cards

export const PrivilegeCardsMessage = fromServer(M.Privilege_Card_Info, {
  cards: list(int16, { type: int16, openDay: int16, validDate: moment, dailyAward: moment }),
})
export const PrivilegeAwardRequest = toServer(M.Privilege_Card_Get, { type: int16 })
export const PrivilegeDiscountMessage = fromServer(M.Privilege_Card_Discount, { endTime: moment })
/**
 * `Privileges` keeps this type as the tier whose award was taken today, with −1 for none.
 */
export const SupremeAwardMessage = fromServer(M.Supreme_Day_Reward, { type: int8 })

// Gate pass

export const GatePassMessage = fromServer(M.TongGuanZhanLing_Info, {
  period: int16,
  days: int16,
  isPaid: int8,
  gates: list(int16, int32),
  paidGates: list(int16, int32),
  /** 1 = its advert may show. */
  popsUp: int8,
})
/**
 * The gate is 32 bits wide here, as are the entries of both gate lists above.
 */
export const GatePassAwardRequest = toServer(M.TongGuanZhanLing_Award, { gate: int32, kind: int8 })

// Seven days

export const SevenTargetsMessage = fromServer(M.SevenDayStandard_Info, { openDay: int16, endTime: moment })
export const SevenLoginRequest = toServer(M.Seven_Login_Info, {})
export const SevenLoginMessage = fromServer(M.Seven_Login_Info, { day: int8, canAwardDay: int8 })
/** Which tasks stand on which tab of an activity. */
export const TaskTabsMessage = fromServer(M.RiskHandbook_Info, {
  actType: int16,
  tabs: list(int8, { index: int8, tasks: list(int8, int32) }),
})

// Recharges

export const CumulativeRequest = question(M.CumulativeRecharge_Info, { type: int8 })
/**
 * The panel picks its gift rows by `openDate` and counts down to `endTime`.
 */
export const CumulativeMessage = fromServer(M.CumulativeRecharge_Info, {
  type: int8,
  dayCount: int8,
  claimed: uint32,
  openDate: int16,
  endTime: moment,
})
export const CumulativeAwardRequest = toServer(M.CumulativeRecharge_Get, { type: int8, day: int8 })
/**
 * Brings all the flags of the run and not just the day claimed, so they can replace the old ones
 * without merging.
 */
export const CumulativeAwardMessage = fromServer(M.CumulativeRecharge_Get, { type: int8, claimed: uint32 })
/**
 * Has no fields, so it does not say which run was on view.
 */
export const CumulativeCloseRequest = notice(M.CumulativeRecharge_Close, {})
/**
 * A gift is told apart by `type` and `priceType` together, which is why the claim and its answer
 * repeat both.
 */
export const RechargeGiftMessage = fromServer(M.JiTianGift_Info, {
  type: int8,
  gifts: list(int8, { priceType: int8, openDays: int16, dayCount: int8, claimed: uint32 }),
})
export const RechargeGiftAwardRequest = toServer(M.JiTianGift_Get, { type: int8, priceType: int8, day: int8 })
export const RechargeGiftAwardMessage = fromServer(M.JiTianGift_Get, { type: int8, priceType: int8, claimed: uint32 })
