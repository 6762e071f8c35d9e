import type { Browser } from '@playwright/test'
import type { Screen, Stage } from '#engine'
import { openScript, type PageOptions } from '../tools/page'
import { expect, test } from './page'

declare const engine: {
  showLooks(): void
  looks(): Record<string, string>
  openAndClose(windows: number): Promise<number>
  hide(): Promise<[closed: number, hidden: number]>
  loseContext(): Promise<void>
  looksWithoutContext(): Promise<number>
  turnPage(): boolean[]
  refillList(): boolean[]
  closeUnseen(): string
  changeShape(): string
  rest(): Record<string, number>
  screen: Screen
  stage: Stage
}

async function openEngine(browser: Browser, size?: PageOptions) {
  const page = await openScript(browser, 'e2e/engine.page.ts', '', size)
  await page.waitForFunction(() => 'engine' in globalThis)
  return page
}

const BACKGROUND = '888888'

test('every look shows the right colours, also after the graphics context was lost', async ({ browser }) => {
  // If the screen had as many pixels as the design, a wrong factor would not show.
  const page = await openEngine(browser, { width: 393, height: 852, ratio: 3 })
  await page.evaluate(() => engine.showLooks())
  const looks = await page.evaluate(() => engine.looks())
  expect(looks).toEqual({
    plain: '3366cc',
    tinted: '333300',
    silhouette: '000000',
    gray: '626262',
    shining: 'bbeeff',
    halfSeen: '5e77aa',
    insideMask: '3366cc',
    outsideMask: BACKGROUND,
    maskInMask: BACKGROUND,
    clipped: BACKGROUND,
    insideClippedMask: '3366cc',
    outsideClippedMask: BACKGROUND,
    scrolled: '3366cc',
    raised: '3366cc',
    turned: '3366cc',
    greyed: '626262',
    greyedWithin: '626262',
    text: '000000',
  })
  await page.evaluate(() => engine.loseContext())
  expect(await page.evaluate(() => engine.looks())).toEqual(looks)
})

test('a window that opens without a graphics context waits for it and leaves the page its time', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.looksWithoutContext())).toBeLessThan(50)
})

test('while a page turns, a finger does not touch a button that the player cannot see yet', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.turnPage())).toEqual([true, false, false, true, false, true])
})

test('a finger does not touch what has taken its place in a list before a frame shows it', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.refillList())).toEqual([true, false, true])
})

test('a list that closes before its first frame leaves the others on view', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.closeUnseen())).toBe('3366cc')
})

test('a page that changes its size is not black until the next frame', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.changeShape())).toBe('3366cc')
})

test('only changes that can be seen are drawn, and those behind a dark sheet twice a second', async ({ browser }) => {
  const page = await openEngine(browser)
  expect(await page.evaluate(() => engine.rest())).toEqual({
    nothing: 0,
    'on view': 30,
    hides: 1,
    hidden: 0,
    'comes back': 1,
    'fades out': 1,
    transparent: 0,
    'fades in': 1,
    leaves: 1,
    away: 0,
    returns: 1,
    'a sheet comes': 1,
    'behind it': 30,
    'it darkens': 1,
    'behind the dark one': 2,
    'before it': 30,
    'once behind it': 1,
  })
})

test('windows leave nothing behind in the graphics processor', async ({ browser }) => {
  const page = await openEngine(browser)
  const before = await page.evaluate(() => engine.openAndClose(10))
  expect(await page.evaluate(() => engine.openAndClose(40))).toBe(before)
})

test('a page that is hidden keeps nothing ready that was closed', async ({ browser }) => {
  const page = await openEngine(browser)
  const [closed, hidden] = await page.evaluate(() => engine.hide())
  expect(hidden).toBeLessThan(closed)
})

for (const size of [
  { width: 360, height: 640, ratio: 1 },
  { width: 393, height: 852, ratio: 3 },
  { width: 1280, height: 720, ratio: 1 },
])
  test(`the canvas has the very pixels of a window of ${size.width} x ${size.height}`, async ({ browser }) => {
    const page = await openEngine(browser, size)
    const { drawn, shown, stage } = await page.evaluate(() => {
      const { width, height, left } = engine.screen.canvas.getBoundingClientRect()
      return {
        drawn: [engine.screen.pixelWidth, engine.screen.pixelHeight, 0],
        shown: [width * devicePixelRatio, height * devicePixelRatio, (left * devicePixelRatio) % 1],
        stage: [engine.stage.width, engine.stage.height],
      }
    })
    expect(shown).toEqual(drawn)
    expect(stage[0] / stage[1]).toBeCloseTo(drawn[0] / drawn[1], 2)
  })
