import type { PanelModules } from '#ui/panels/panelClasses'

const odds = () => import('./eggs/eggHouseGailvPanels')
const hunts = () => import('./treasure/treasureLotteryPanel')
const promotions = () => import('./treasure/mountsActPanel')

export const panels = {
  EggHousePanel: () => import('./eggs/eggHousePanel'),
  EggHouseUseEggPanel: () => import('./eggs/eggHouseUseEggPanel'),
  EggHouseGailvBasePanel: odds,
  EggHouseGailvTab: odds,
  EggHouseGailvTab2: odds,
  BlindBoxPanel: () => import('./boxes/blindBoxPanel'),
  WishBoxPanel: () => import('./wishes/wishBoxPanel'),
  DouDouCatTabView: () => import('./wishes/douDouCatTabView'),
  CustomTenDrawPanel: () => import('./tenDraw/customTenDrawPanel'),
  CustomTenRewardPanel: () => import('./tenDraw/customTenRewardPanel'),
  MountsActLotteryPanel: hunts,
  WingActLotteryPanel: hunts,
  ElfActLotteryPanel: hunts,
  WishBigAwardPanel: () => import('./treasure/wishBigAwardPanel'),
  MountsActPanel: promotions,
  WingActPanel: promotions,
  ElfActPanel: promotions,
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** Missing or 0 selects the first kind that is in the bag. */
    blindBoxPanel: readonly [boxItemId?: number] | undefined
    eggHouseUseEggPanel: readonly [eggItemId: number, count: number]
    /** The slot, from 0. */
    customTenRewardPanel: number
    wishBigAwardPanel: readonly [activityType: number]
  }
}
