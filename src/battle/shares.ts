// Battle tables hold whole numbers. These are their units.

/** Rates and chances are in ten-thousandths. */
export const WHOLE = 10000
/** Distances are in hundredths of a scene unit. */
export const UNIT = 100

/** Rounded down, so a share of a damage (which is negative) is rounded up in size. */
export const shareOf = (amount: number, rate: number): number => Math.floor((amount * rate) / WHOLE)

/** Not rounded. */
export const exactShare = (amount: number, rate: number): number => (amount * rate) / WHOLE

/** Rounds a product of fractions down without losing a point to their binary error (1000 x 1.15 is 1149.99...). */
export const truncate = (value: number): number => Math.floor(value * (1 + 1e-12))
