import type { Page } from '@playwright/test'
import { PanelId } from '#config/panels/panelId.table'
import type { ScrollPanel } from '#engine'

type Panel = keyof typeof PanelId

/** Waits until a panel is open and has come to rest. */
export async function shown(page: Page, panel: Panel): Promise<void> {
  await page.waitForFunction(id => globalThis.game?.managerHub?.uiManager.hasShowPanel(id), PanelId[panel])
}

/**
 * Taps the middle of a node as a finger would: of an open panel, or of the one in front. With `cell` the path leads to
 * a list, and the cell at that place is tapped.
 */
export async function tap(page: Page, panel: Panel | null, path: string, cell?: number): Promise<void> {
  if (panel) await shown(page, panel)
  const place = await page.waitForFunction(
    ([id, path, cell]) => {
      const { uiManager } = game.managerHub
      const root = id === null ? uiManager.getCurrentPanel() : uiManager.getPanel(id)
      const found = root?.findChild(path)?.component
      const node = cell === null ? found : (found as ScrollPanel | undefined)?.content.childAt(0)?.childAt(cell)
      if (!node?.isShownIn(game.dataHub.scene2d!)) return null
      const { x, y } = node.toStage(node.width / 2, node.height / 2)
      const canvas = document.querySelector('canvas')!.getBoundingClientRect()
      const scale = canvas.width / uiManager.layer1.parent!.width
      return [canvas.left + x * scale, canvas.top + y * scale]
    },
    [panel && PanelId[panel], path, cell ?? null] as const,
  )
  const [x, y] = (await place.jsonValue()) as [number, number]
  await page.mouse.click(x, y)
}
