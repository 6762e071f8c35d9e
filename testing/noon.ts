/** Noon of a Sunday, wherever the test runs. */
export const noon = new Date(2026, 4, 3, 12).getTime()
