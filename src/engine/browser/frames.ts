import { FRAME_TIME, type FrameClock } from '../frameClock'

/**
 * Milliseconds of the longest frame in which somebody can have played. In a longer one the device slept, or a dialog of the
 * browser held the page.
 */
const LONGEST_FRAME = 1000

/**
 * Milliseconds by which the device's clock is ahead of that of the frames. Their number grows while a phone sleeps, since the
 * clock of the frames then stands still.
 */
const leadOfWallClock = () => Date.now() - performance.now()

/** Steps the clock 30 times a second, whatever the screen's own rate is, unless it hurries. */
export function runFrames(clock: FrameClock): void {
  let last = performance.now()
  let due = last
  let seen = last
  let hidden = document.hidden
  let lead = leadOfWallClock()
  document.addEventListener('visibilitychange', () => {
    if (document.hidden && !hidden) lead = leadOfWallClock()
    hidden ||= document.hidden
  })
  const loop = (time: number) => {
    requestAnimationFrame(loop)
    // A screen frame that comes a little early still counts as the one that is due.
    const isDue = time >= due - 3
    if (!isDue && !clock.hurries()) {
      clock.pass(time - seen)
      seen = time
      return
    }
    seen = time
    due = isDue ? Math.max(due + FRAME_TIME, time) : time + FRAME_TIME
    const passed = time - last
    last = time
    const slept = hidden ? leadOfWallClock() - lead : 0
    const away = hidden || passed > LONGEST_FRAME ? Math.max(passed - FRAME_TIME, 0) : 0
    hidden = false
    clock.step(passed - away, away, slept)
  }
  requestAnimationFrame(loop)
}
