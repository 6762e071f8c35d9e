import { SCREEN_RECIPES } from '../effects/screen/effects.table'
import { SCREEN_SPRITES } from '../effects/screen/motion'
import { screenSprites } from '../effects/screen/sprites'
import type { Maker } from '../pack/step'
import { writeSheet } from '../paint/sheet'
import { SCREEN_EFFECTS, screenEffectPath } from '../tables/battle/screenEffects.table'
import { picturesOf } from '../view/prefabPictures'

export default (async (_, out) => {
  await writeSheet(out, SCREEN_SPRITES, screenSprites(out.scale))
  const lengths = new Map(SCREEN_EFFECTS.flatMap(([length, ...ids]) => ids.map(id => [id, length] as const)))
  for (const [id, recipe] of Object.entries(SCREEN_RECIPES)) {
    const prefab = recipe(lengths.get(Number(id)) || 1000)
    out.write(screenEffectPath(Number(id)), prefab)
    out.need('file', ...picturesOf(prefab))
  }
}) satisfies Maker
