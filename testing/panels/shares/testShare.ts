import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { screenClient } from '../../screenClient'
import { checkSample } from '../checkSample'

/** The tests of one file run one after the other, so each share has a file of its own. */
export const SHARES = 6

/** The checks of `npm run panels` that need no canvas, on a tall screen; the browser tests run them at the design height. */
export function testShare(share: number): void {
  for (const sample of samples.filter((_, i) => (i % SHARES) + 1 === share))
    test(`${sample.folder} ${sample.id}`, async () => {
      const client = await screenClient({ account: sample.account, height: 1600 })
      expect(await checkSample(client, sample)).toEqual([])
    })
}
