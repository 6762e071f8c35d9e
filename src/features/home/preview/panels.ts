import type { PanelModules } from '#ui/panels/panelClasses'

export const panels = {
  FunctionPreviewPanel: () => import('./functionPreviewPanel'),
} satisfies PanelModules

declare module '#ui/panels/panelClasses' {
  interface BuiltPanels extends NamesOf<typeof panels> {}
  interface PanelParams {
    functionPreviewPanel: undefined
  }
}
