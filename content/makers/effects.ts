import { EFFECTS, type Effect, effectPath } from '../effects/effects.table'
import { SPRITES } from '../effects/sprites'
import type { Maker } from '../pack/step'
import { blank, pixelsOf } from '../paint/canvas'
import { writeSheet } from '../paint/sheet'

export default (async (_, out) => {
  for (const { figure, length, loop, cutIn, parts } of Object.values<Effect>(EFFECTS))
    out.write(effectPath(figure), { length, loop, cutIn, parts })
  const sprites = Object.entries(SPRITES).map(([name, paint]) => {
    const sprite = blank(128, 128, out.scale)
    sprite.pen.translate(64, 64)
    paint(sprite.pen)
    return [name, pixelsOf(sprite)]
  })
  await writeSheet(out, 'resources/res/effect/effects', Object.fromEntries(sprites))
}) satisfies Maker
