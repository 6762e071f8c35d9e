import { expect, test } from '@playwright/test'
import { openScript } from '../tools/page'

const SOUND = 'resources/res/audio/1004.mp3'

test('a sound tells its end, also when it could not be had; one that was cut off does not', async ({ browser }) => {
  const page = await openScript(browser, 'e2e/sound.page.ts', '', { pack: '.cache/test' })
  await page.waitForFunction(() => globalThis.sounds)
  for (const url of [SOUND, 'resources/res/audio/none.mp3']) await page.evaluate(url => sounds.hears(url), url)
  for (const cut of ['stop', 'stopAll', 'unload'] as const)
    expect(await page.evaluate(([url, cut]) => sounds.hearsCutOff(url, cut), [SOUND, cut] as const)).toBe(false)
})
