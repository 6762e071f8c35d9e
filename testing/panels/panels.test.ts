import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { screenClient } from '../screenClient'
import { checkSample } from './checkSample'

// The checks of `npm run panels` that need no canvas, on a tall screen; the browser tests run them at the design height.

test('each sample has a name of its own', () => {
  const ids = samples.map(sample => sample.id)
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([])
})

for (const sample of samples)
  test(`${sample.folder} ${sample.id}`, async () => {
    const client = await screenClient({ account: sample.account, height: 1600 })
    expect(await checkSample(client, sample)).toEqual([])
  })
