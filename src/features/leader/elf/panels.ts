import type { ItemInfo } from '#state/itemInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { ElfTemplateInfo } from './elfTemplateList'

export const panels = {
  ElfMainPanel: () => import('./order/elfMainPanel'),
  ElfBattlePanel: () => import('./order/elfBattlePanel'),
  ElfBasePanel: () => import('./growth/elfBasePanel'),
  ElfLevelTabView: () => import('./growth/elfLevelTabView'),
  ElfUpdateStarTabView: () => import('./growth/elfUpdateStarTabView'),
  ElfTipsPanel: () => import('./activation/elfTipsPanel'),
  ElfActivePanel: () => import('./activation/elfActivePanel'),
  ElfNewGetPanel: () => import('./activation/elfNewGetPanel'),
  ElfSoulStoneTabView: () => import('./soulStones/elfSoulStoneTabView'),
  ElfEquipPanel: () => import('./soulStones/elfEquipPanel'),
  ElfEquipTipPanel: () => import('./soulStones/elfEquipTipPanel'),
  ElfEquipUpgradePanel: () => import('./soulStones/elfEquipUpgradePanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    /** Without a battle type, the main line is shown. */
    elfMainPanel: readonly [battleType: number] | undefined
    elfBattlePanel: readonly [battleType: number] | undefined
    elfTipsPanel: readonly [ElfTemplateInfo]
    elfActivePanel: readonly [ElfTemplateInfo]
    elfNewGetPanel: { template: ElfTemplateInfo }
    elfEquipPanel: { elfId: number; place: number }
    elfEquipTipPanel: PanelParams['gemTipPanel']
    /** A soul stone below the highest level of its line. */
    elfEquipUpgradePanel: ItemInfo
  }
}
