/*
 * Ties the sailing panels to the modules that hold them and adds their names and parameters to the
 * shared panel types. The imports sit inside functions, so a module is loaded when its loader is
 * called.
 */
import type { VideoInfo } from '#battle/replay/videoInfo'
import type { PanelModules } from '#ui/panels/panelClasses'
import type { SailFightResult } from './sailInfo'
import type { SailPirateTemplateInfo } from './sailPirateTemplateList'

/**
 * `satisfies` checks the entries but keeps their exact keys, from which `NamesOf` below takes the
 * names; a type annotation would lose them.
 */
export const panels = {
  SailCopyFastGoPanel: () => import('./map/sailCopyFastGoPanel'),
  SailCopyFightInfoPanel: () => import('./fight/sailCopyFightInfoPanel'),
  SailCopyMainPanel: () => import('./map/sailCopyMainPanel'),
  SailCopyPassLogPanel: () => import('./fight/sailCopyPassLogPanel'),
  SailCopyRankPanel: () => import('./list/sailCopyRankPanel'),
  SailCopySelectPanel: () => import('./list/sailCopySelectPanel'),
  SailCopyWinPanel: () => import('./fight/sailCopyWinPanel'),
} satisfies PanelModules

type Pirate = readonly [copyId: number, pirate: SailPirateTemplateInfo]

/**
 * Declaration merging extends the shared interfaces.
 */
declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    sailCopyFastGoPanel: readonly SailPirateTemplateInfo[]
    sailCopyFightInfoPanel: Pirate
    sailCopyMainPanel: readonly [copyId: number, position: number] | undefined
    sailCopyPassLogPanel: Pirate
    sailCopyWinPanel: readonly [result: SailFightResult | null, record?: VideoInfo | null, unused?: unknown]
  }
}
