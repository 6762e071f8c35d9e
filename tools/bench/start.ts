import { shown } from '../../e2e/touch'
import { openGame } from '../game'
import { firstScripts } from '../page'
import type { Result } from './result'

/** What a player waits for until the log-in view is there. */
export async function startSize(): Promise<Result[]> {
  let bytes = 0
  let time = 0
  const { close } = await openGame({
    async enter(page) {
      const start = performance.now()
      await page.goto('/')
      await shown(page, 'startLoginPanel')
      time = performance.now() - start
      bytes = (await firstScripts(page)).bytes
    },
  })
  await close()
  return [
    { name: 'scripts loaded before the log-in view, packed', value: bytes / 1024, unit: 'KB', most: 350 },
    { name: 'from the address to the log-in view', value: time, unit: 'ms' },
  ]
}
