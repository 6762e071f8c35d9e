import { expect, type Page } from '@playwright/test'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'

declare global {
  var loadNodePaths: () => Promise<typeof import('#boot/dev/nodePaths')>
}

/** What a journey needs of a page, in browsers that Playwright does not drive too (otherPage.ts). */
export interface PlayedPage extends Pick<Page, 'evaluate' | 'waitForFunction'> {
  readonly mouse: Pick<Page['mouse'], 'click'>
  readonly keyboard: Pick<Page['keyboard'], 'press' | 'type'>
}

const POLLING = { intervals: [30, 60, 120], timeout: 120_000 }

/** Waits until something is so in the page. A failure tells what was waited for. */
export async function until<A = void>(page: PlayedPage, what: string, ask: (arg: A) => unknown, arg?: A): Promise<void> {
  await page.waitForFunction(ask as never, arg).catch(cause => {
    throw new Error(`waited in vain for ${what}`, { cause })
  })
}

/** Waits until a panel is open. */
export async function shown(page: PlayedPage, panel: PanelName): Promise<void> {
  await until(
    page,
    `${panel} to open`,
    id => {
      const { uiManager } = globalThis.game?.managerHub ?? {}
      return uiManager?.hasShowPanel(id) || uiManager?.getCurMainView()?.getPanelId() === id
    },
    PanelId[panel] as number,
  )
}

/** The point of the page at which a finger reaches a node, or why there is none now. */
export async function aim(path: string): Promise<{ x: number; y: number } | string> {
  if (!globalThis.game?.managerHub) return 'the game has not started'
  const { aimAt, onPage, refusalAt } = await loadNodePaths()
  const before = aimAt(path)
  // Waits for longer than a frame of the game.
  for (let i = 0; i < 3; i++) await new Promise(requestAnimationFrame)
  const point = aimAt(path)
  if (typeof point === 'string') return point
  if (typeof before === 'string' || Math.hypot(point.x - before.x, point.y - before.y) > 4) return 'it still moves'
  const refusal = refusalAt(point)
  if (refusal) return refusal
  const { x, y } = onPage(point)
  const top = document.elementFromPoint(x, y)
  return top?.localName === 'canvas' ? { x, y } : `the page's <${top?.localName} id="${top?.id}"> covers it`
}

/** Waits until a node is what a finger at its middle would hit, in the page and in the engine. Null once `isNeedless`. */
export async function reach(
  page: PlayedPage,
  path: string,
  isNeedless: () => unknown = () => false,
): Promise<{ x: number; y: number } | null> {
  let point: { x: number; y: number } | null = null
  const obstacle = async () => {
    if (await page.evaluate(isNeedless as never).catch(() => false)) return null
    const answer = await page.evaluate(aim, path).catch(String)
    if (typeof answer === 'string') return answer
    point = answer
    return null
  }
  await expect.poll(obstacle, { ...POLLING, message: `waiting for a tap on "${path}"` }).toBeNull()
  return point
}

/** Taps a node as soon as it can be reached. Paths are explained in src/boot/dev/nodePaths.ts. */
export async function tap(page: PlayedPage, path: string, isNeedless: () => unknown = () => false): Promise<void> {
  const point = await reach(page, path, isNeedless)
  if (point) await page.mouse.click(point.x, point.y)
}

/** As `tap`, with a finger: its events come in another order than those of a mouse. */
export async function tapByFinger(page: Page, path: string): Promise<void> {
  const { x, y } = (await reach(page, path))!
  await page.touchscreen.tap(x, y)
}

/** Whether a panel has popped up over a node, such as a new hero or an offer. */
async function isUnderPanel(path: string): Promise<boolean> {
  const front = game.managerHub.uiManager.getCurrentPanel()?.component
  const node = (await loadNodePaths()).findNode(path)
  return !!front && !!node && !front.contains(node)
}

/**
 * Taps a node until something is so, and closes what pops up over it. On a busy machine that may happen right under the
 * finger, or the list be drawn anew, or the connection break: a player taps again.
 */
export async function tapUntil<A = void>(page: PlayedPage, path: string, ask: (arg: A) => unknown, arg?: A): Promise<void> {
  await expect(async () => {
    // In this order: the panel may be what the tap has asked for.
    const isCovered = await page.evaluate(isUnderPanel, path)
    if (await page.evaluate(ask as never, arg)) return
    if (isCovered) {
      const closer = await page.evaluate(aim, 'closeBtn')
      // If the panel has no such button, a tap beside it closes it. At this place the main screen takes no taps.
      const { x, y } = typeof closer === 'string' ? { x: 2, y: 330 } : closer
      await page.mouse.click(x, y)
      throw new Error('a panel lies over it')
    }
    const point = await page.evaluate(aim, path)
    if (typeof point === 'string') throw new Error(point)
    await page.mouse.click(point.x, point.y)
    await page.waitForFunction(ask as never, arg, { timeout: 20_000 })
  }, `tapping "${path}" until ${ask}`).toPass({ timeout: 300_000 })
}

/** Types into a text input, in place of what it holds. */
export async function write(page: PlayedPage, path: string, text: string): Promise<void> {
  await tapUntil(page, path, () => document.activeElement?.matches('input, textarea'))
  await page.keyboard.press('Control+a')
  await page.keyboard.type(text)
}

/** Waits until the panel of awards shows them all. */
export async function awardsShown(page: PlayedPage): Promise<void> {
  const allShown = (id: number) => game.managerHub.uiManager.getPanel(id)?.findChild('btnLayer')?.component?.visible
  await until(page, 'all awards', allShown, PanelId.getItemPanel as number)
}

/** Closes the awards once they are all there. */
export async function takeAwards(page: PlayedPage): Promise<void> {
  await awardsShown(page)
  const isClosed = (id: number) => !game.managerHub.uiManager.hasShowPanel(id)
  await expect(async () => {
    if (await page.evaluate(isClosed, PanelId.getItemPanel)) return
    await page.mouse.click(5, 5)
    await page.waitForFunction(isClosed, PanelId.getItemPanel, { timeout: 20_000 })
  }, 'closing the awards').toPass({ timeout: 300_000 })
}
