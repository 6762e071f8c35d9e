/** Noon on a Sunday, in the time zone of the test. */
export const noon = new Date(2026, 4, 3, 12).getTime()
