import { chest } from '../../paint/objects'
import { picture } from '../../paint/svg'
import { box, holder, img, rich, row, series } from '../nodes'

export const chestPicture = (open: boolean) => picture(100, 100, () => chest(0, 0, 100, { open }))

/** Three stars in a row, numbered from 0. */
export const threeStars = <const Name extends string>(name: Name, size: number) =>
  row(
    '',
    -2,
    series(0, 2, i => img(`${name}${i}`, 'xingxing01', size, size)),
  )

/** The nodes of `BoxPreview`. */
export const boxPreview = <const Name extends string>(name: Name) =>
  box(name, 300, 115, img('bg', 'card_gold', 300, 115), holder('cellPos', 10).at(13, 12))
    .hide()
    .allow('overlap', 'the preview lies over what it belongs to')
    .allow('covered', 'the preview lies over what it belongs to')

/** The three star conditions of a pirate. The first has the colour of a met one, the last that of an unmet one. */
export const starConditions = (w: number, met: string, unmet: string) =>
  box(
    '',
    w,
    132,
    series(0, 2, i => [
      img(`star${i}`, 'xingxing01', 40, 40).at(0, i * 46),
      rich(`desLabel${i}`, '', w - 56, 'name', 34)
        .font({ size: 24, color: i === 2 ? unmet : met })
        .at(56, i * 46 + 4),
    ]),
  )
