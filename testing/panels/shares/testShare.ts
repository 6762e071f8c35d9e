import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { clientsMustGo } from '../../memory'
import { screenClient } from '../../screenClient'
import { checkSample } from '../checkSample'

/** The samples are divided among this many test files, since only tests in different files run in parallel. */
export const SHARES = 6

/** The checks of `npm run panels` that need no canvas, on a tall screen. The browser tests use the design height. */
export function testShare(share: number): void {
  clientsMustGo()
  for (const sample of samples.filter((_, i) => (i % SHARES) + 1 === share))
    test(`${sample.folder} ${sample.id}`, async () => {
      const client = await screenClient({ account: sample.account, height: 1600 })
      expect(await checkSample(client, sample)).toEqual([])
    })
}
