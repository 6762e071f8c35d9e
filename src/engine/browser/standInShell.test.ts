import { expect, onTestFinished, test, vi } from 'vitest'
import { payOrder } from './standInShell'

test.each([
  ['until the server confirms it', [null, 500, 403, 200], 4, true],
  ['but not an order that the server does not know', [400, 200], 1, false],
])('a paid order is reported again %s', async (_, answers, reports, isPaid) => {
  vi.useFakeTimers()
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const statuses = [...answers]
  const ask = vi.fn(async (_url: string, _request: RequestInit) => {
    const status = statuses.shift()
    if (!status) throw new TypeError('no connection')
    return { ok: status === 200, status }
  })
  vi.stubGlobal('fetch', ask)
  onTestFinished(() => {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  })
  const onDelay = vi.fn()
  const paid = payOrder('{"payUrl":"pay","billNO":"a&b"}', onDelay)
  await vi.runAllTimersAsync()
  expect(await paid).toBe(isPaid)
  expect(onDelay).toHaveBeenCalledOnce()
  expect(ask).toHaveBeenCalledTimes(reports)
  expect(String(ask.mock.lastCall![1].body)).toBe('payUrl=pay&billNO=a%26b')
})
