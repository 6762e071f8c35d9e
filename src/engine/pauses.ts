/** Milliseconds. */
const LONGEST = 15_000

/**
 * Milliseconds until a server that has not answered is asked again, by the number of times that it was asked so before: each time
 * twice as long, and by chance up to half shorter, so that not all players come at once when it is back.
 */
export function pauseAfter(times: number, first: number, random: () => number): number {
  return (Math.min(first * 2 ** times, LONGEST) * (1 + random())) / 2
}
