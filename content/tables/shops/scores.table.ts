import { ScoreTemplateInfo } from '#features/shops/draw/scoreTemplateList'
import { table } from '../sample'

const [BLIND_BOXES, EGG_RING, PATTERN_LUCK] = [1, 2, 3]
/** How often the ring of the egg house can be filled and claimed. */
export const EGG_RINGS = 30
/** The scores that earn a blind box, one after the other. */
export const BLIND_BOX_SCORES = [100, 200, 360, 600, 860, 1140, 1320, 1620, 2100]
const ladder = (type: number, steps: number[]) => steps.map((totalExp, i) => ({ type, level: i + 1, totalExp }))

export default table(ScoreTemplateInfo, [
  ...ladder(BLIND_BOXES, BLIND_BOX_SCORES),
  ...ladder(EGG_RING, Array.from({ length: EGG_RINGS }, (_, i) => (i + 1) * 50)),
  ...ladder(PATTERN_LUCK, [100]),
])
