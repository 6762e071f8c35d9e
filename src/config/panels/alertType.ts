import { platform } from '#core/platform'
import { now } from '#core/time/systemDateInfo'
import { dataHub } from '#hubs'

/** Reminders that a player can silence for the rest of the day. */
const reminders = {
  Club_Boss_Fight: 1,
  TimeLimit_Gift: 2,
  First_Recharge_Red: 3,
  Chaozhi_Red: 4,
  SpecialShop_Red: 5,
  Pig_Red: 6,
  Gem_Copy: 7,
  /** The type is this number plus the day, 1 to 7. */
  Xisnhoutehui: 10,
  /** The type is this number minus the page. */
  GrowthTrain: 27,
  AdventureTrip_Red: 50,
  LimitTimeSkin_Red: 51,
  OHChosenEmperor_Red: 52,
  Shuangzi_Red: 53,
  GardenGift_Red: 54,
  SupremePrivilege_Red: 55,
  DailysSaleHeroEquip_Red: 56,
  DailysSaleMountEquip_Red: 57,
  DailysSaleWingEquip_Red: 58,
  DailysSaleElf_Red: 59,
  Common_Copy_One: 60,
  Common_Copy_Two: 61,
  Common_Copy_Three: 62,
  BalanceShop_DayRed: 63,
  AccumulatedTreasure_Red: 64,
  Farm_Pop: 200,
} as const

/** The storage key of a reminder; none while nobody is logged in. */
const getKeyStr = (value: number): string | undefined => {
  const { userId } = dataHub.selfPlayerInfo
  return userId ? `${userId}NoAlertType${value}` : undefined
}

/** The second at which it was last silenced. */
const silenced = (value: number): string | null | undefined => {
  const key = getKeyStr(value)
  return key && platform.storage.get(key)
}

export const AlertType = {
  ...reminders,
  getKeyStr,

  saveAlert(value: number): void {
    const key = getKeyStr(value)
    if (key) platform.storage.set(key, String(now()))
  },

  /** Whether it may be shown now: not when it was silenced today. */
  getIsShow(value?: number): boolean {
    const second = value ? silenced(value) : null
    const { systemDateInfo } = dataHub
    return !second || !systemDateInfo.isSameDay(Number(second), systemDateInfo.getSystemTimeSec())
  },

  /** Whether it was never silenced. */
  getnoHadKey: (value: number): boolean => !silenced(value),
}
