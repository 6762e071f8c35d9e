import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type Effect, effectPath } from '../../effects/effects.table'
import { allFigures, HEROES, LEADERS, MONSTERS, SKINS } from '../../figures/cast'
import { figureOfRole, figurePath } from '../../figures/paths'
import { SCREEN_EFFECTS, SCREEN_FIGURES, screenEffectPath } from './screenEffects.table'

type Row = StoredRow<typeof FigureTemplateInfo>
const [MODEL, BULLET, PLAIN] = [1, 2, 0]

const row = (id: number, path: string, type: number, more: Partial<Row> = {}): Row => ({
  id, path, type, playTime: 0, scale: '10,10,10', offset: '0,0,0', parentType: 0, bone: '', bulletSlot: '', bulletSpeed: 0,
  ...more,
})

/** Height of a model in units, before scaling. */
const HEIGHTS: Record<string, number> = {
  slime: 1.3, spirit: 1.4, mushroom: 1.6, cactus: 1.7, beast: 1.65, bat: 1.9, ghost: 2, dragonling: 2.1, golem: 2, treant: 2.4,
}
const USUAL_HEIGHT = 2.15
/** With these hats or none, the top of the hero is the hair. */
const LOW_HATS: readonly (string | undefined)[] = [undefined, 'band', 'flower', 'goggles', 'tiara', 'wreath', 'hood']
const BAREHEADED_HEIGHT = 2
/** Scale in tenths. Two rows of fighters fit one above the other; a boss is more than one and a half times as high. */
const FIGHTER_SCALE = 7
const BOSS_HEIGHT = 2.7
const LARGEST_BOSS = 16
/** The HP and anger bars are drawn below their anchor point. */
const BAR_ROOM = 0.24
/** Figures lean back towards the camera, which looks down by 25 degrees, but the anchor of the bars does not. */
const UPRIGHT = Math.cos((25 * Math.PI) / 180)

const bosses = MONSTERS.filter(({ boss }) => boss).map(({ role }) => figureOfRole(role))
const fighters = [...[...HEROES, ...SKINS, ...MONSTERS].map(({ role }) => figureOfRole(role)), ...LEADERS.map(({ figure }) => figure)]

const models = allFigures().map(({ figure, look }) => {
  if (!fighters.includes(figure)) return row(figure, figurePath(figure), MODEL)
  const height = look.kind === 'hero' && LOW_HATS.includes(look.hat) ? BAREHEADED_HEIGHT : (HEIGHTS[look.kind] ?? USUAL_HEIGHT)
  const scale = bosses.includes(figure) ? Math.min(Math.round((BOSS_HEIGHT / height) * 10), LARGEST_BOSS) : FIGHTER_SCALE
  // Of a character, `bulletSpeed` is how much higher than two units its bar stands.
  const bulletSpeed = Math.round((((height * scale) / 10 + BAR_ROOM) / UPRIGHT - 2) * 100)
  return row(figure, figurePath(figure), MODEL, { scale: `${scale},${scale},${scale}`, bulletSpeed })
})

const effects = Object.values<Effect>(EFFECTS)
  .filter(({ figure }) => !models.some(model => model.id === figure))
  .map(({ figure, parentType, bone, length, loop, speed = 0, offset = '0,0,0', bulletSlot = '' }) =>
    row(figure, effectPath(figure), speed ? BULLET : PLAIN, {
      playTime: loop ? 0 : length, parentType, bone, offset, bulletSlot, bulletSpeed: speed * 100,
    }),
  )

const screen = [
  ...SCREEN_EFFECTS.flatMap(([playTime, ...ids]) => ids.map(id => row(id, screenEffectPath(id), PLAIN, { playTime }))),
  ...SCREEN_FIGURES.map(([id, playTime]) => row(id, screenEffectPath(id), PLAIN, { playTime })),
]

/** The figure that runs in the report after an absence. */
const runner = row(1001, figurePath(3001), MODEL)

export const figures: readonly Row[] = [...models, runner, ...effects, ...screen]
