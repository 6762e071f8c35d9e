import { expect, test } from '@playwright/test'
import { openScript } from '../tools/page'

const SOUND = 'resources/res/audio/1004.mp3'

test('a sound tells its end, also when it could not be had; one that was cut off does not', async ({ browser }) => {
  const page = await openScript(browser, 'e2e/sound.page.ts', '', { pack: '.cache/test' })
  await page.waitForFunction(() => globalThis.sounds)
  const hears = (...args: Parameters<typeof sounds.hears>) => page.evaluate(args => sounds.hears(...args), args)
  expect(await hears(SOUND)).toBe(true)
  expect(await hears('resources/res/audio/none.mp3')).toBe(true)
  for (const end of ['stop', 'stopAll', 'unload'] as const) expect(await hears(SOUND, end)).toBe(false)
  expect(await hears(SOUND)).toBe(true)
})
