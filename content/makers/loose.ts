import { outPic } from '../loose/outPic'
import type { Maker } from '../pack/step'
import { writeLoose } from '../paint/sheet'

export default (async (name, out) => {
  await writeLoose(out, `resources/ui/outPic/${name}`, outPic[name]())
}) satisfies Maker<string>
