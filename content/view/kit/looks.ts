import { showWindow } from '../../paint/offers'
import type { Shades } from '../../paint/theme'
import { titleRibbon } from '../../paint/words'
import type { Kid } from '../node'
import { box, img, rich, txt } from '../nodes'
import { button } from './buttons'
import { closeHint, resultBand } from './results'
import { money } from './widgets'

// Common parts of the screens of outfits and titles. Their code is in `src/features/growth/outfit` and `title`.

/** The point where the feet of a look are placed, for `LookDisplay`. */
export const lookDisplay = (x: number, feet: number) =>
  box(
    'look',
    0,
    0,
    box('figure'),
    box('trail').at(0, -210).zoom(2.2),
    img('bulletImg', 'toumingtuceng', 190, 187).at(-95, -304).hide(),
  )
    .at(x, feet)
    .through()

/** A lit window for the picture of a title. */
export const plaqueStage = (w: number, h: number, hue: Shades, inside: () => string) =>
  img('stage', showWindow(w, h, 'plaque', hue, w / 2, inside))

/** The player's stones, the requirements of the next title and the button, 580 x 190. For `TitleStepPanel`. */
export const titleNeeds = () =>
  box(
    '',
    580,
    190,
    rich('descLbl1', '', 580, 'name', 34).font({ size: 23, align: 'center' }),
    box(
      'cost',
      580,
      56,
      img('', 'hollow', 580, 56),
      txt('', '消耗', 'name').font({ size: 23 }).at(24, 12),
      txt('', '拥有', 'name').font({ size: 23 }).at(326, 12),
    ).top(42),
    img('itemIcon', 'toumingtuceng', 60, 59).at(84, 40),
    rich('numLbl', '', 140, 'name', 34).at(150, 53),
    money('moneyLayer').at(392, 48),
    txt('maxLbl', '已获得最高头衔，无人可及', 'name', 580).font({ color: '#e0761a' }).top(36).hide(),
    button('btn', 'green', '晋升', 320).cx().top(116),
  )

/** A new title in front of a light, above a band that starts at y 640. The light's centre is at (360, 472). */
export const gainScreen = <Kids extends Kid[]>(heading: string, bandHeight: number, ...kids: Kids) =>
  box(
    '',
    720,
    1280,
    img('', 'rays', 620, 620).at(50, 160),
    img('', 'glow', 560, 360).at(80, 290),
    img('titleBg', titleRibbon(heading), 530, 106).at(95, 220),
    img('band', resultBand('won'), 720, bandHeight).top(640),
    ...kids,
    closeHint(1080),
  ).through()

/** A property before and after on the band of a `gainScreen`. */
export const gainRow = () =>
  box(
    '',
    450,
    50,
    img('', 'plate_plain', 450, 46),
    img('gongji', 'gongji', 38, 38).at(10, 4),
    txt('label1', '', 'num', 120, 'left').font({ size: 23 }).at(54, 7),
    txt('label2', '', 'num', 104, 'left').font({ size: 23 }).at(182, 7),
    img('', 'arrow', 24, 32).at(292, 7).flip(),
    txt('label3', '', 'num', 110, 'left').font({ size: 24, color: '#b6f55a' }).at(334, 6),
  )
