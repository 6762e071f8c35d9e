import { EFFECTS, type Effect, effectPath } from '../effects/effects.table'
import type { Maker } from '../pack/step'

export default ((_, out) => {
  for (const { figure, length, loop, parts } of Object.values<Effect>(EFFECTS))
    out.write(effectPath(figure), { length, loop, parts })
}) satisfies Maker
