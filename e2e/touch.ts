import type { Page } from '@playwright/test'
import { PanelId } from '../src/config/panelId.table'

type Panel = keyof typeof PanelId

/** Waits until a panel is open and has come to rest. */
export async function shown(page: Page, panel: Panel): Promise<void> {
  await page.waitForFunction(id => globalThis.game?.managerHub?.uiManager.hasShowPanel(id), PanelId[panel])
}

/** Taps the middle of a node of an open panel, as a finger would. */
export async function tap(page: Page, panel: Panel, path: string): Promise<void> {
  await shown(page, panel)
  const [x, y] = await page.evaluate(
    ([id, path]) => {
      const root = game.managerHub.uiManager.getPanel(id as number)!
      const node = root.findChild(path as string)!.component!
      const { x, y } = node.toStage(node.width / 2, node.height / 2)
      const canvas = document.querySelector('canvas')!.getBoundingClientRect()
      const scale = canvas.width / game.managerHub.uiManager.layer1.parent!.width
      return [canvas.left + x * scale, canvas.top + y * scale]
    },
    [PanelId[panel], path] as const,
  )
  await page.mouse.click(x, y)
}
