import type { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import { EFFECTS, type Effect, effectPath } from '../../effects/effects.table'
import { allFigures } from '../../figures/cast'
import { figurePath } from '../../figures/paths'
import { SCREEN_EFFECTS, SCREEN_FIGURES, screenEffectPath } from './screenEffects.table'

type Row = StoredRow<typeof FigureTemplateInfo>
const [MODEL, BULLET, PLAIN] = [1, 2, 0]

const row = (id: number, path: string, type: number, more: Partial<Row> = {}): Row => ({
  id, path, type, playTime: 0, scale: '10,10,10', offset: '0,0,0', parentType: 0, bone: '', bulletSlot: '', bulletSpeed: 0,
  ...more,
})

/** How much higher than two units the name and the bar of a model stand, in hundredths. */
const taller = (kind: string) => ({ dragonling: 40, treant: 60, golem: 50, spirit: -60 })[kind] ?? 15

const models = allFigures().map(({ figure, look }) => row(figure, figurePath(figure), MODEL, { bulletSpeed: taller(look.kind) }))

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

/** Runs through the report of what happened while the player was away. */
const runner = row(1001, figurePath(3001), MODEL)

export const figures: readonly Row[] = [...models, runner, ...effects, ...screen]
