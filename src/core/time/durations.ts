export const MINUTE_SEC = 60
export const HOUR_SEC = 60 * MINUTE_SEC
/** Only a length: a day in which the clocks change has 23 or 25 hours. Use `midnightIn` to find a date. */
export const DAY_SEC = 24 * HOUR_SEC

export const SECOND_MS = 1000
export const MINUTE_MS = MINUTE_SEC * SECOND_MS
export const HOUR_MS = HOUR_SEC * SECOND_MS
export const DAY_MS = DAY_SEC * SECOND_MS
