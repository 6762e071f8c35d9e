import { expect, type Page } from '@playwright/test'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'

declare const loadNodePaths: () => Promise<typeof import('#boot/dev/nodePaths')>

const POLLING = { intervals: [30, 60, 120], timeout: 120_000 }

/** Waits until a panel is open. */
export async function shown(page: Page, panel: PanelName): Promise<void> {
  await page
    .waitForFunction(id => globalThis.game?.managerHub?.uiManager.hasShowPanel(id), PanelId[panel])
    .catch(cause => {
      throw new Error(`waited in vain for ${panel} to open`, { cause })
    })
}

/** The point of the page at which a finger reaches a node, or why there is none now. */
async function aim(path: string): Promise<{ x: number; y: number } | string> {
  if (!globalThis.game?.managerHub) return 'the game has not started'
  const { aimAt } = await loadNodePaths()
  const before = aimAt(path)
  // Longer than a frame of the game.
  for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame)
  const point = aimAt(path)
  if (typeof point === 'string') return point
  if (typeof before === 'string' || Math.hypot(point.x - before.x, point.y - before.y) > 4) return 'it still moves'
  const canvas = document.querySelector('canvas')!
  const box = canvas.getBoundingClientRect()
  const scale = box.width / game.dataHub.scene2d!.width
  const [x, y] = [box.left + point.x * scale, box.top + point.y * scale]
  const top = document.elementFromPoint(x, y)
  return top === canvas ? { x, y } : `the page's <${top?.localName} id="${top?.id}"> covers it`
}

/**
 * Waits until a node is what a finger at its middle would hit, in the page and in the engine, and taps there. Paths are
 * explained in src/boot/dev/nodePaths.ts.
 */
export async function tap(page: Page, path: string): Promise<void> {
  let point = { x: 0, y: 0 }
  const obstacle = async () => {
    const found = await page.evaluate(aim, path).catch(String)
    if (typeof found === 'string') return found
    point = found
    return null
  }
  await expect.poll(obstacle, { ...POLLING, message: `waiting for a tap on "${path}"` }).toBeNull()
  await page.mouse.click(point.x, point.y)
}
