/**
 * Something that comes one by one, `wait` seconds apart, until there is no more room. `next` is when one is due, or 0 while
 * there is room for none. Returns how many have come by `now`, also over a long absence, and when the next one is due: never more
 * than `wait` ahead, even after a clock that was ahead.
 */
export function refill(next: number, wait: number, room: number, now: number): { count: number; next: number } {
  if (next === 0 || now < next) return { count: 0, next: Math.min(next, now + wait) }
  const due = 1 + Math.floor((now - next) / wait)
  return due < room ? { count: due, next: next + due * wait } : { count: Math.max(room, 0), next: 0 }
}
