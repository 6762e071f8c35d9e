import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  AutoBuyPanel: () => import('./autoBuyPanel'),
  BuyGetPanel: () => import('./buyGetPanel'),
  BuyPanel: () => import('./buyPanel'),
} satisfies PanelModules

export type BuyParams = readonly [
  shopTmpId: number,
  /** Missing or 0: as many as the player can pay for. */
  most?: number | null,
  /** Not used: the currency is read from the goods. */
  payType?: unknown,
  /** 0 also shows the maximum beside the count. */
  countType?: number | null,
  startCount?: number | null,
  /** Only for shops whose goods are stored by position. */
  position?: number | null,
]

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    autoBuyPanel: readonly [shopId: number, pageType: number]
    /** For an id without goods, the ways to get copper are shown. */
    buyGetPanel: BuyParams
    buyPanel: BuyParams | undefined
  }
}
