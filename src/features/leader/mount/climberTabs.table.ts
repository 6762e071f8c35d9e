import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'

interface ClimberTab {
  scene: string
  /** Scale of the figure, and how many pixels it is raised: a wing is wide and hovers above the platform. */
  zoom: number
  lift: number
  outfitPanel: number
  outfitRed: number
  starRules: number
  equipRules: number
}

/** The differences between the tabs of the mount and the wing, besides `wearers` and `climbers`. */
export const climberTabs: Readonly<Record<number, ClimberTab>> = {
  [ShapeType.mount]: { scene: 'pasture', zoom: 1,    lift: 0,   outfitPanel: P.fantasyMountTabView, outfitRed: RedDot.roleMount, starRules: 10001504, equipRules: 10001505 },
  [ShapeType.wing]:  { scene: 'clouds',  zoom: 0.66, lift: 170, outfitPanel: P.fantasyWingTabView,  outfitRed: RedDot.roleWing,  starRules: 10001506, equipRules: 10001507 },
}
