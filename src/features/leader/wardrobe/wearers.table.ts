import { PanelId } from '#config/panels/panelId.table'
import { RedDot } from '#config/redDots/redDotId.table'
import { ShapeType } from '#features/growth/outfit/shapeType.table'

/** The bag type of their pieces, the number of places, the panel that must be open for their dots, and those dots. */
export const wearers: Readonly<Record<number, { bag: number; places: number; panel: number; wearRed: number; strengRed: number }>> = {
  [ShapeType.leader]: { bag: 11, places: 6, panel: PanelId.leaderEquipTabView, wearRed: RedDot.leaderEquipWearRed, strengRed: RedDot.leaderEquipStrengRed },
  [ShapeType.mount]:  { bag: 10, places: 4, panel: PanelId.mountEquipTabView,  wearRed: RedDot.mountEquipWearRed,  strengRed: RedDot.mountEquipStrengRed },
  [ShapeType.wing]:   { bag: 12, places: 4, panel: PanelId.wingEquipTabView,   wearRed: RedDot.wingEquipWearRed,   strengRed: RedDot.wingEquipStrengRed },
}

/** Only the mount and the wing have stars and use pills. `recipe` is the first row of their star items' recipes. */
export const climbers: Readonly<Record<number, { danRed: number; stageRed: number; recipe: number }>> = {
  [ShapeType.mount]: { danRed: RedDot.mountDanRed, stageRed: RedDot.mountStageRed, recipe: 0 },
  [ShapeType.wing]:  { danRed: RedDot.wingDanRed,  stageRed: RedDot.wingStageRed,  recipe: 2 },
}

/** Kinds of pills (`dyType`) for the mount and the wing: one adds fixed values, the other rates. */
export const Pill = { fixed: 1, rate: 2 } as const
