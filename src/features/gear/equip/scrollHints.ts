/** Distance between two hero tabs of the equipment main view. */
export const TAB_PITCH = 139
/** A row whose top is closer than this to the lower edge counts as hidden. */
const LOWER_MARGIN = 45

/** `extraHeight`: the screen's height above the design height. */
export const tabsThatFit = (extraHeight: number): number => 7 + Math.floor((extraHeight + 60) / TAB_PITCH)

interface ScrollHints {
  upArrow: boolean
  upHint: boolean
  downArrow: boolean
  downHint: boolean
}

/** The hints before the list is first scrolled. `dots` has one flag for each tab. */
export const hintsAtStart = (dots: readonly boolean[], fitting: number): ScrollHints => ({
  upArrow: false,
  upHint: false,
  downArrow: dots.length > fitting,
  downHint: dots.slice(fitting).includes(true),
})

/** The hints for a list of this height, scrolled to `y`. */
export function hintsAt(dots: readonly boolean[], y: number, height: number): ScrollHints {
  const topOf = (row: number) => row * TAB_PITCH - 1
  const above = dots.findLastIndex((_, row) => row > 0 && topOf(row) < y)
  const below = dots.findIndex((_, row) => topOf(row) > y + height - LOWER_MARGIN)
  return {
    upArrow: above > 0,
    upHint: above > 0 && dots.slice(0, above).includes(true),
    downArrow: below >= 0,
    downHint: below >= 0 && dots.slice(below).includes(true),
  }
}
