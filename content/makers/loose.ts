import { loose } from '../loose/loose'
import type { Maker } from '../pack/step'
import { writeLoose } from '../paint/sheet'

export default (async (name, out) => {
  await writeLoose(out, `resources/ui/${name}`, loose[name]())
}) satisfies Maker<string>
