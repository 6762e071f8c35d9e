import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { LeaderText } from '../leaderText.table'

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
  [ShapeType.mount]: { scene: 'pasture', zoom: 1,    lift: 0,   outfitPanel: P.fantasyMountTabView, outfitRed: RedDot.roleMount, starRules: LeaderText.mountRules, equipRules: LeaderText.mountEquipRules },
  [ShapeType.wing]:  { scene: 'clouds',  zoom: 0.66, lift: 170, outfitPanel: P.fantasyWingTabView,  outfitRed: RedDot.roleWing,  starRules: LeaderText.wingRules, equipRules: LeaderText.wingEquipRules },
}
