import type { Page } from '@playwright/test'

/** A middling phone's processor against this machine's. */
export const SLOWER = 4

/**
 * A clock of the processor time, in milliseconds, that the page has needed on its main thread: for its scripts, or for all. Other
 * load on the machine hardly affects it.
 */
export async function processorClock(page: Page, metric: 'ScriptDuration' | 'TaskDuration'): Promise<() => Promise<number>> {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  return async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === metric)!.value * 1000
  }
}

/** The processor time of the page's scripts for each step. */
export async function timeSteps(page: Page, steps: number, step: (index: number) => Promise<void>): Promise<number[]> {
  const script = await processorClock(page, 'ScriptDuration')
  const times: number[] = []
  let before = await script()
  for (let i = 0; i < steps; i++) {
    await step(i)
    const now = await script()
    times.push(now - before)
    before = now
  }
  return times
}
