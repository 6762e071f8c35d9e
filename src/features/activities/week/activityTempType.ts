import { RechargeFamily as R } from '#features/shops/recharge/rechargeFamily.table'
import { ActivityTypeId as A } from './activityTypeId.table'

/** The payment products that sell the paid packs or the paid track of an activity. */
const families: Readonly<Record<number, number>> = {
  [A.Week_WishGift]: R.Type_Week_Wish,
  [A.Week_BlindBoxGift]: R.Type_Week_BlindBox,
  [A.ProgressAward_ShouLing]: R.Type_ShouLingGift,
  [A.ProgressAward_MaoXian]: R.Type_MaoXianGift,
  [A.Week_InteractGift]: R.Type_InteractGift,
  [A.ProgressAward_DiCheng]: R.Type_DiChengGift,
  [A.ProgressAward_ShiKong]: R.Type_ShiKongGift,
  [A.ProgressAward_ZhengTu]: R.Type_ZhengTuGift,
  [A.Type_StarPatternGift]: R.Type_StarPatternGift,
  [A.Type_ShenBingGift]: R.Type_ShenBingGift,
  [A.ProgressAward_Awakening]: R.Type_AwakeningGift,
  [A.Type_islandwarGift]: R.Type_TianYuGift,
  [A.ProgressAward_islandwarBaoDian]: R.Type_TianYuBaoDian,
  [A.Type_ZhuanYuangGift]: R.Type_ZhuangYuanGift,
  [A.ProgressAward_ZhuangYuan]: R.Type_ZhuangYuanBaoDian,
  [A.Type_MountsGift2]: R.Type_MountsGift2,
  [A.Type_WingGift2]: R.Type_WingGift2,
  [A.Type_ElfGift2]: R.Type_ElfGift2,
}

/** Activities whose pages have a family of their own, which `getPayTypeByActType` does not name. */
const pageFamilies: Readonly<Record<number, number>> = {
  [A.Type_GrowthTrainGift]: R.Type_GrowthTrain,
  [A.Type_GemGift]: R.Type_GemGift,
  [A.WitchExpress]: R.Type_WitchExpress,
  [A.DailyDouble_Gift]: R.Type_DailyDouble,
  [A.ProgressAward_MountGift]: R.Type_MountGift,
  [A.Type_StarPatternActivity]: R.Type_StarPatternActivity,
  [A.Type_ShenBingLiQiActivity]: R.Type_ShenBingLiQiActivity,
  [A.Type_MountsGift1]: R.Type_MountsGift1,
  [A.Type_WingGift1]: R.Type_WingGift1,
  [A.Type_ElfGift1]: R.Type_ElfGift1,
}

/** The payment products that sell the packs of any activity. */
export const packFamilyOf = (actType: number): number => pageFamilies[actType] ?? ActivityTempType.getPayTypeByActType(actType)

/** The payment products that sell the paid track of any pass. */
export function passFamilyOf(type: number): number {
  if (type === A.ProgressAward_Peerless5 || ActivityTempType.ProgressAward_PeerlessList.includes(type)) return R.Type_PeerlessGift
  return type === A.ProgressAward_Garden ? R.Type_GardenBaoDian : ActivityTempType.getPayTypeByActType(type)
}

/** Targets that go on as easter eggs, with their eggs. */
export const easterEggs: Readonly<Record<number, number>> = {
  [A.Week_WishAchieve]: A.Week_WishEasterEgg,
  [A.Week_BlindBoxAchieve]: A.Week_boxEasterEgg,
}
export const isEgg = (type: number): boolean => Object.values(easterEggs).includes(type)
export const targetsOfEgg = (egg: number): number => (egg === A.Week_WishEasterEgg ? A.Week_WishAchieve : A.Week_BlindBoxAchieve)

/** The rewarded ads that pay for the ad gift of an activity. */
const ads: Readonly<Record<number, number>> = {
  [A.Type_islandwarGift]: 9,
  [A.Type_ZhuanYuangGift]: 10,
}

export const ActivityTempType = {
  ...A,
  /** The four tracks of the peerless pass: they run with the activity `ProgressAward_Peerless5`. */
  ProgressAward_PeerlessList: [
    A.ProgressAward_Peerless1,
    A.ProgressAward_Peerless2,
    A.ProgressAward_Peerless3,
    A.ProgressAward_Peerless4,
  ] as readonly number[],
  /** Of the twin-hero gift among the new-hero gifts; no activity type. */
  Shuangzi_Gift_Index: 1,
  getPayTypeByActType: (actType: number): number => families[actType] ?? R.Type_ProgressAward,
  getAdId: (actType: number): number => ads[actType] ?? 0,
}
