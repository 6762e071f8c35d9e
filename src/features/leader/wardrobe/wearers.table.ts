import { PanelId } from '../../../config/panelId.table'
import { RedDot } from '../../../config/redDotId.table'

/** Who wears equipment beside the heroes, as the shape table numbers them. */
export const Wearer = { wing: 4, mount: 6, leader: 7 } as const

/** Where their pieces lie, how many they wear, the tab that must be open for their dots, and those dots. */
export const wearers: Readonly<Record<number, { bag: number; places: number; panel: number; wearRed: number; strengRed: number }>> = {
  [Wearer.leader]: { bag: 11, places: 6, panel: PanelId.leaderEquipTabView, wearRed: RedDot.leaderEquipWearRed, strengRed: RedDot.leaderEquipStrengRed },
  [Wearer.mount]:  { bag: 10, places: 4, panel: PanelId.mountEquipTabView,  wearRed: RedDot.mountEquipWearRed,  strengRed: RedDot.mountEquipStrengRed },
  [Wearer.wing]:   { bag: 12, places: 4, panel: PanelId.wingEquipTabView,   wearRed: RedDot.wingEquipWearRed,   strengRed: RedDot.wingEquipStrengRed },
}

/** Only the mount and the wing climb stars and take pills. `recipe`: their first row of the star items' recipes. */
export const climbers: Readonly<Record<number, { danRed: number; stageRed: number; recipe: number }>> = {
  [Wearer.mount]: { danRed: RedDot.mountDanRed, stageRed: RedDot.mountStageRed, recipe: 0 },
  [Wearer.wing]:  { danRed: RedDot.wingDanRed,  stageRed: RedDot.wingStageRed,  recipe: 2 },
}
