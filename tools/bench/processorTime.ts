import type { Page } from '@playwright/test'

/**
 * Milliseconds of processor time that the page's script needs for each step. Other load on the machine does not affect
 * it.
 */
export async function timeSteps(page: Page, steps: number, step: (index: number) => Promise<void>): Promise<number[]> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const script = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(one => one.name === 'ScriptDuration')!.value * 1000
  }
  const times: number[] = []
  let before = await script()
  for (let i = 0; i < steps; i++) {
    await step(i)
    const now = await script()
    times.push(now - before)
    before = now
  }
  await session.detach()
  return times
}
