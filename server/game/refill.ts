/**
 * Counts what has been refilled by `now`, such as energy or tickets: one every `wait` seconds, at most `room`. `next` is the time
 * at which the next one is due, or 0 while all is full. The new one is at most `wait` seconds away, even if the clock was ahead
 * when the old one was saved.
 */
export function refill(next: number, wait: number, room: number, now: number): { count: number; next: number } {
  if (next === 0 || now < next) return { count: 0, next: Math.min(next, now + wait) }
  const due = 1 + Math.floor((now - next) / wait)
  return due < room ? { count: due, next: next + due * wait } : { count: Math.max(room, 0), next: 0 }
}

/** What an income brings between two times, in whole pieces. What one claim rounds off comes with the next. */
export const incomeBetween = (from: number, to: number, rate: number): number => Math.floor(rate * to) - Math.floor(rate * from)
