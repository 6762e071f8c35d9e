const UNIT = 10_000

/** Recommended power of a floor beyond the table. `growth` is in ten-thousandths per floor, `exponent` in hundredths. */
export function floorPower([base, growth, offset, exponent]: readonly number[], floor: number): number {
  return (Math.ceil(base * (1 + growth / UNIT) ** (floor - offset)) + Math.ceil(floor ** (exponent / 100) / UNIT)) * UNIT
}
