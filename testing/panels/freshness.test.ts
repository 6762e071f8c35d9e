import { expect, test } from 'vitest'
import { samples } from '#boot/dev/samples'
import { screenClient } from '../screenClient'
import { staleLines } from './freshness'

// All samples take an hour of computing time: `npm run panels -- --stale`.

test.each(['limitStorePanel', 'arenaMainPanel', 'clubListPanel'])(
  '%s shows after a hidden half hour, a midnight and a new log-in what it shows when it is opened anew',
  async id => {
    const sample = samples.find(({ id: sampleId }) => sampleId === id)!
    const client = await screenClient({ account: sample.account })
    client.isStrict = false
    expect(await staleLines(client, sample)).toEqual([])
    client.complaints.take()
  },
)
