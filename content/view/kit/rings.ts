import { box, img, txt } from '../nodes'

/** The stone of a ring's random property, which the game replaces. */
export const propertyStone = (size: number) => img('icon', 'ringPropIcon/q3', size, size)

/** Stone, name and value of a ring's random property on a card. For `drawRingProperty`. */
export const ringPropertyCard = <const Name extends string>(
  name: Name,
  w: number,
  card: 'card_white' | 'card_gold' = 'card_white',
) =>
  box(
    name,
    w,
    64,
    img('bg', card, w, 64),
    propertyStone(34).at(20, 14),
    txt('nameLabel', '', 'name', 170, 'left').font({ size: 24 }).at(64, 15),
    txt('descLabel', '', 'good', w - 290, 'right')
      .right(60)
      .top(16),
  )

/** Icon and "owned/needed" of what a refine costs. For `drawRefineCost`. */
export const refineCost = () =>
  box(
    'cost',
    220,
    46,
    img('', 'hollow', 220, 46),
    img('icon', 'toumingtuceng', 48, 48).at(22, -1),
    txt('label', '', 'name', 130, 'left').font({ size: 24 }).at(78, 7),
  )
