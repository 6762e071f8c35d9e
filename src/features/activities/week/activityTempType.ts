import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'
import { activityByType, packPageOf } from './activityPages'
import { ActivityTypeId as A } from './activityTypeId.table'

const familyOf = (type: number): number => activityByType(type)?.family ?? R.Type_ProgressAward

/** The payment products that sell the paid packs or the paid track of any activity. */
export const packFamilyOf = (type: number): number => activityByType(type)?.ownFamily ?? familyOf(type)

/** The easter egg that follows the last target, for each activity that has one. */
export const easterEggs: Readonly<Record<number, number>> = {
  [A.Week_WishAchieve]: A.Week_WishEasterEgg,
  [A.Week_BlindBoxAchieve]: A.Week_boxEasterEgg,
}
export const isEgg = (type: number): boolean => Object.values(easterEggs).includes(type)
export const targetsOfEgg = (egg: number): number => (egg === A.Week_WishEasterEgg ? A.Week_WishAchieve : A.Week_BlindBoxAchieve)

export const ActivityTempType = {
  ...A,
  /** The four tracks of the peerless pass: they run with the activity `ProgressAward_Peerless5`. */
  ProgressAward_PeerlessList: [
    A.ProgressAward_Peerless1,
    A.ProgressAward_Peerless2,
    A.ProgressAward_Peerless3,
    A.ProgressAward_Peerless4,
  ] as readonly number[],
  /** The index of the twin-hero gift among the new-hero gifts. It is no activity type. */
  Shuangzi_Gift_Index: 1,
  getPayTypeByActType: familyOf,
  /** The rewarded ad that pays for the ad gift of an activity. */
  getAdId: (actType: number): number => packPageOf(actType)?.ad ?? 0,
}

/** The activity that gives a pass its end: the tracks of the peerless pass share one. */
export const timerOf = (type: number): number =>
  ActivityTempType.ProgressAward_PeerlessList.includes(type) ? A.ProgressAward_Peerless5 : type
