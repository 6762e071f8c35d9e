import type { PanelModules } from '#ui/panels/panelClasses'

const files = import.meta.glob<PanelModules>('../../{boot,features,ui}/**/panels.ts', { eager: true, import: 'panels' })

/** The lines of every `panels.ts`. */
export const panelModules = Object.fromEntries(Object.values(files).flatMap(panels => Object.entries(panels))) as PanelModules
