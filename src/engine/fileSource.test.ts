import { expect, test, vi } from 'vitest'
import { eventually } from '#testing/eventually'
import { FileSource } from './fileSource'

test('what can wait comes three at a time, the latest first, and what the player waits for passes it', async () => {
  const asked: string[] = []
  const answers = new Map<string, (answer: Response) => void>()
  const source = new FileSource(address => {
    asked.push(address)
    return new Promise(resolve => answers.set(address, resolve))
  })
  const came: string[] = []
  const bring = (name: string, canWait: boolean | 'last' = true) =>
    source.bring(name, async () => came.push(name), { canWait }).catch(() => came.push(`no ${name}`))
  for (const name of 'abcd') void bring(name)
  void bring('music', 'last')
  void bring('e')
  void bring('window', false)
  await eventually(() => expect(asked).toEqual(['a', 'b', 'c', 'window']))
  // One that fails makes room too.
  answers.get('b')!(new Response(null, { status: 404 }))
  await eventually(() => expect(asked.at(-1)).toBe('e'))
  answers.get('a')!(new Response())
  await eventually(() => expect(asked.at(-1)).toBe('d'))
  for (const name of ['window', 'c', 'd']) answers.get(name)!(new Response())
  await eventually(() => expect(came).toHaveLength(5))
  // On a slow line it would take long to make room again.
  expect(asked.at(-1)).toBe('d')
  answers.get('e')!(new Response())
  await eventually(() => expect(asked.at(-1)).toBe('music'))
  answers.get('music')!(new Response())
  await eventually(() => expect(came).toEqual(['no b', 'a', 'window', 'c', 'd', 'e', 'music']))
  for (const name of 'fgh') void bring(name)
  await eventually(() => expect(asked.slice(-3)).toEqual(['f', 'g', 'h']))
})

test('a line that breaks for four seconds is no failure, also where each attempt takes a while', async () => {
  vi.useFakeTimers()
  const begun = performance.now()
  const source = new FileSource(async () => {
    const isDown = performance.now() - begun < 4000
    await new Promise(resolve => setTimeout(resolve, 400))
    if (isDown) throw new TypeError('no network')
    return new Response('there')
  })
  const text = source.bring('a.txt', file => file.text()).catch(String)
  await vi.advanceTimersByTimeAsync(6000)
  vi.useRealTimers()
  expect(await text).toBe('there')
})
