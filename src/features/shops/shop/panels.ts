/*
 * Maps the names of the shop panels to functions that import their modules on demand, and adds
 * those names and the panel parameters to the shared panel types.
 */
import type { PanelModules } from '#ui/panels/panelClasses'

/**
 * One loader serves several names because these classes share a module.
 */
const plainTabs = () => import('./plainShopPanels')

export const panels = {
  BalanceShopPanel: () => import('./balanceShopPanel'),
  LeaderCopyShop1Panel: plainTabs,
  LeaderCopyShop2Panel: plainTabs,
  LeaderCopyShop3Panel: plainTabs,
  LeaderCopyShopPanel: () => import('./leaderCopyShopPanel'),
  NormalShopPanel: () => import('./normalShopPanel'),
  PointsShopPanel: plainTabs,
  ShopBasePanel: () => import('./shopBasePanel'),
  TenTemplesPanel: plainTabs,
  ValorBattleShopPanel: () => import('./valorBattleShopPanel'),
  XinWenShopPanel: plainTabs,
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** 2 opens the farm shop. */
    valorBattleShopPanel: number | undefined
  }
}
