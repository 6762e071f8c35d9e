import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  ArtifactHandBookPanel: () => import('./artifactHandBookPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
}
