import { expect, test } from 'vitest'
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
  const bring = (name: string, canWait = true) =>
    source.bring(name, async () => came.push(name), { canWait }).catch(() => came.push(`no ${name}`))
  for (const name of 'abcde') void bring(name)
  void bring('window', false)
  await eventually(() => expect(asked).toEqual(['a', 'b', 'c', 'window']))
  // One that fails makes room too.
  answers.get('b')!(new Response(null, { status: 404 }))
  await eventually(() => expect(asked.at(-1)).toBe('e'))
  answers.get('a')!(new Response())
  await eventually(() => expect(asked.at(-1)).toBe('d'))
  for (const name of ['window', 'c', 'd', 'e']) answers.get(name)!(new Response())
  await eventually(() => expect(came).toEqual(['no b', 'a', 'window', 'c', 'd', 'e']))
  for (const name of 'fgh') void bring(name)
  await eventually(() => expect(asked.slice(-3)).toEqual(['f', 'g', 'h']))
})
