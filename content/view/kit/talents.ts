import { GILT } from '../../paint/growth'
import { object } from '../../paint/objects'
import { circle, linear, picture, radial, rect, stroke } from '../../paint/svg'
import { INK } from '../../paint/theme'
import { box, img, txt } from '../nodes'

// Common parts of the talent screens. Their code is in `src/features/growth/talent`.

/** Golden wings behind a cell of that size in their middle: the mark of the highest talents. */
export const talentWings = (cell: number) =>
  picture(cell * 2.2, cell * 1.2, () =>
    [true, false]
      .map(flip => object('feathered-wing', 'gold', flip ? cell * 1.4 : 0, cell * 0.1, cell * 0.8, { ink: 2.4, flip }))
      .join(''),
  )

const stepFrame = (rim: string) =>
  picture(
    144,
    132,
    () =>
      circle(72, 66, 66, radial('#fff3b0/.8@0.6 #fff3b0/0')) +
      rect(12, 6, 120, 120, 24, linear(rim), stroke(INK, 4)) +
      rect(20, 14, 104, 104, 17, radial('#a98cff #3a2a98'), stroke(INK, 2)),
  )
const silverFrame = stepFrame('#ffffff #b9c9dc@0.5 #6f83a3')
const goldFrame = stepFrame(GILT)
const lastWings = talentWings(120)

/** One of the first three steps of a break-through, 144 x 132. */
export const smallStep = () => [
  img('', silverFrame).as('stepFrame'),
  img('img', 'toumingtuceng', 100, 100).at(22, 16),
  txt('tianjiLabel', '天赋', 'num', 100).font({ out: '#2e3a87', ow: 5 }).at(22, 104),
]

/** The last step of a break-through, in the same size. */
export const largeStep = () => [
  img('', lastWings).as('stepWings').at(-60, -8),
  img('tianfutouxiangkuang', goldFrame),
  img('roleImg', 'toumingtuceng', 100, 100).at(22, 16),
]

/** Both step layers. `showStep` shows one of them. */
export const stepLayers = () => [box('minSkilLayer', 144, 132, smallStep()), box('maxSkillLayer', 144, 132, largeStep()).hide()]
