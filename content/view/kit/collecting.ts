import { chest } from '../../paint/objects'
import { picture } from '../../paint/svg'
import { STARS, star } from '../../paint/symbols'
import { bar, box, btn, holder, img, txt } from '../nodes'
import { button } from './buttons'

// Parts of the screens that list heroes, and of the handbooks.

/** The place of the career bar, 640 x 76. For `addCareerBar`. */
export const careerBar = <const Name extends string>(name: Name) => holder(name, 640, 76)

/** "onekeyBtn", in the size of the glow `oneKeyGlow`. */
export const oneKeyButton = (hue: 'green' | 'yellow', label: string) => button('onekeyBtn', hue, label, 172, 'small')

/** The sign of handbook score, 61 x 44. */
export const scoreIcon = <const Name extends string>(name: Name) => img(name, SCORE).as('jifenxiaotubiao')
const SCORE = picture(61, 44, () => star(30.5, 23, 16, STARS[3]))

const scoreChest = (size: number) => picture(size, size, () => chest(0, 0, size))

/** The score bar with its award box, 720 x 112. For `HandBookScoreBar`. */
export const scoreLayer = () =>
  box(
    'scoreLayer',
    720,
    112,
    img('', 'hollow', 652, 108).left(34),
    img('barBg', 'bar', 514, 32).at(96, 24),
    bar('bar', 'fill_yellow', 506, 24).at(100, 27),
    txt('barLabel', '', 'num', 200).at(253, 25),
    txt('leftLabel', '', 'name', 480).font({ size: 21 }).at(113, 66),
    img('JMXGNTBdi02', 'glow', 84, 84).at(42, -2),
    scoreIcon('scoreBtn').at(54, 18),
    box('boxGlow', 0, 0).at(636, 44),
    btn('boxBtn', 92, 92, img('btn', scoreChest(92)).as('chest')).at(590, -6),
    txt('label3', '', 'gold', 90).font({ size: 20 }).at(591, 76),
  )
