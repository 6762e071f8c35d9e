import type { PanelModules } from '#ui/panels/panelClasses'
import type { ActivityTargetRecord } from '../week/activityRecords'

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    targetFloatTip: [targets: ActivityTargetRecord[], changedSlot: number]
  }
}

const giftPages = () => import('./weekBlindBoxGiftPanel')
const targetPages = () => import('./weekBlindBoxAchievePanel')

export const panels = {
  WeekBlindBoxGiftPanel: giftPages,
  WeekWishGiftPanel: giftPages,
  WeekInteractGiftPanel: giftPages,
  StarPatternGiftPanel: giftPages,
  ShenqiGiftPanel: giftPages,
  MountsActGiftPanel: giftPages,
  WingActGiftPanel: giftPages,
  ElfActGiftPanel: giftPages,
  WeekSpecialSellPanel: giftPages,
  ZhengBaActivityGiftPanel: giftPages,
  FarmActivityGiftPanel: giftPages,
  WeekBlindBoxAchievePanel: targetPages,
  WeekWishAchievePanel: targetPages,
  WeekInteractAchievePanel: targetPages,
  MonthEggTargetPanel: targetPages,
  MonthDuelTargetPanel: targetPages,
  StarPatternStarTargetPanel: targetPages,
  StarPatternLotteryTargetPanel: targetPages,
  ShenqiStarTargetPanel: targetPages,
  ShenqiEggTargetPanel: targetPages,
  MountsActLotteryTargetPanel: targetPages,
  WingActLotteryTargetPanel: targetPages,
  ElfActLotteryTargetPanel: targetPages,
  ZhengBaActivityTargetPanel: targetPages,
  FarmActivityTargetPanel: targetPages,
  WeekBasePanel: () => import('./weekBasePanel'),
  MonthBasePanel: () => import('./weekBasePanel'),
  EasterEggTabView: () => import('./easterEggTabView'),
  TargetFloatTips: () => import('./targetFloatTips'),
} satisfies PanelModules
