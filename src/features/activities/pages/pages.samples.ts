import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { ActivityTypeId as A } from '../week/activityTypeId.table'
import { activityPages } from './pages.table'
import type { WeekBasePanel } from './weekBasePanel'

const pages = [
  'weekBlindBoxGiftPanel',
  'weekWishGiftPanel',
  'weekInteractGiftPanel',
  'weekSpecialSellPanel',
  'starPatternGiftPanel',
  'shenqiGiftPanel',
  'zhengBaActivityGiftPanel',
  'farmActivityGiftPanel',
  'mountsActGiftPanel',
  'wingActGiftPanel',
  'elfActGiftPanel',
  'weekBlindBoxAchievePanel',
  'weekWishAchievePanel',
  'weekInteractAchievePanel',
  'monthEggTargetPanel',
  'monthDuelTargetPanel',
  'starPatternStarTargetPanel',
  'starPatternLotteryTargetPanel',
  'shenqiStarTargetPanel',
  'shenqiEggTargetPanel',
  'zhengBaActivityTargetPanel',
  'farmActivityTargetPanel',
  'mountsActLotteryTargetPanel',
  'wingActLotteryTargetPanel',
  'elfActLotteryTargetPanel',
] as const

/** The week's and month's pages exist only inside their hosts. */
async function openPage(hand: Hand, name: (typeof pages)[number]): Promise<void> {
  const { host } = activityPages[PanelId[name]]
  if (!host) return hand.open(name)
  await hand.open(host === PanelId.weekBasePanel ? 'weekBasePanel' : 'monthBasePanel')
  const tabs = managerHub.uiManager.getPanel(host) as WeekBasePanel
  tabs.select(PanelId[name])
}

export default [
  ...pages.map(panel => ({ panel, open: (hand: Hand) => openPage(hand, panel) })),
  { panel: 'weekBasePanel' },
  { panel: 'monthBasePanel' },
  { panel: 'wishEasterEggTabView', prepare: hand => hand.command('finishTargets', { type: A.Week_WishAchieve, more: 60 }) },
  { panel: 'boxEasterEggTabView', prepare: hand => hand.command('finishTargets', { type: A.Week_BlindBoxAchieve, more: 12 }) },
  { panel: 'targetFloatTip', params: () => [dataHub.activityInfo.getTargetInfoByType(A.Week_WishAchieve)!, 0], restMs: 300 },
] satisfies Sample[]
