import { vi } from 'vitest'

/** Waits until a check passes. Only the test's own time limit ends the wait, so that a slow machine causes no failure. */
export const eventually = <T>(check: () => T): Promise<T> => vi.waitFor(check, { timeout: 3_600_000, interval: 10 })
