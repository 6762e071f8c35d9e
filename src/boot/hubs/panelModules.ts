import type { PanelModules } from '#ui/panels/panelClasses'

/** The lines of every `panels.ts`. */
export const panelModules: PanelModules = Object.assign(
  {},
  ...Object.values(import.meta.glob<PanelModules>('../../{boot,features,ui}/**/panels.ts', { eager: true, import: 'panels' })),
)
