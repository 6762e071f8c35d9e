/** Kinds of star conditions. */
export const SailType = {
  CHECK_TYPE_WIN:       1,
  CHECK_TYPE_CAREER:    2, // so many heroes of a career fight
  CHECK_TYPE_NO_CAREER: 3, // no hero of a career fights
  CHECK_TYPE_USE_TIME:  4,
  CHECK_TYPE_LIVE:      5, // heroes alive at the end
} as const
