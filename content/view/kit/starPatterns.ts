import { box, img, txt } from '../nodes'

export { nightPlate, observatory, zodiacWheel } from '../../paint/nightSky'

/** The sign of a star pattern, which the game replaces. */
export const patternSign = <const Name extends string>(name: Name, size: number) => img(name, 'starPatterns/pattern1', size, size)

/** The mark of a pattern's kind, which the game replaces. */
export const patternKind = <const Name extends string>(name: Name, size: number) =>
  img(name, 'starPatterns/XCTHJMlxtb01', size, size)

/** A row of one line: the name of a property at the left, its value at the right. */
export const patternProperty = (w: number, h: number, chip = false) =>
  box(
    '',
    w,
    h,
    chip && img('', 'chip', w, h),
    txt('nameLabel', '', 'body', w * 0.55 - 14, 'left')
      .left(14)
      .cy(),
    txt('valueLabel', '', 'good', w * 0.45 - 14, 'right')
      .right(14)
      .cy(),
  )
