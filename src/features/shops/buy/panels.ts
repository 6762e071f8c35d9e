import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  AutoBuyPanel: () => import('./autoBuyPanel'),
  BuyGetPanel: () => import('./buyGetPanel'),
  BuyPanel: () => import('./buyPanel'),
} satisfies PanelModules

export type BuyParams = readonly [
  shopTmpId: number,
  /** None or 0: as many as the money pays for. */
  most?: number | null,
  /** Not read: the goods know their money. */
  payType?: unknown,
  /** 0 shows the count with its maximum. */
  countType?: number | null,
  startCount?: number | null,
  /** In a shop whose goods are stored by position. */
  position?: number | null,
]

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    autoBuyPanel: readonly [shopId: number, pageType: number]
    /** An id that names no goods shows the ways to copper. */
    buyGetPanel: BuyParams
    buyPanel: BuyParams | undefined
  }
}
