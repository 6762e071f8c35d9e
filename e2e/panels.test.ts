import { expect, test } from '@playwright/test'
import { TEST_PACK } from '../tools/pack'
import { buildPanelsScript, openPanels } from '../tools/panels/run'

// All checks of `npm run panels`, without the pictures. The samples come in shares, which keep all workers busy.

const SHARES = 8
/** Time limit for each sample, only for what hangs. */
const SAMPLE_MS = 20_000

test.describe.configure({ mode: 'parallel' })
// A trace would keep every file of every sample.
test.use({ trace: 'off' })

for (let share = 0; share < SHARES; share++)
  test(`panels pass their checks, share ${share + 1} of ${SHARES}`, async ({ browser }) => {
    const panels = await openPanels(browser, {
      script: await buildPanelsScript(),
      pack: TEST_PACK,
      height: 1280,
      pictures: false,
    })
    try {
      const samples = panels.samples.filter((_, i) => i % SHARES === share)
      expect(samples).not.toEqual([])
      test.setTimeout(test.info().timeout + samples.length * SAMPLE_MS)
      const faults: string[] = []
      for (const { id } of samples) faults.push(...(await panels.check(id)).faults.map(fault => `${id}: ${fault}`))
      expect(faults).toEqual([])
    } finally {
      await panels.close()
    }
  })
