import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { figurePath } from '../figures/paths'
import type { Maker } from '../pack/step'
import type { Sitting } from '../portraits/portraits'
import { take } from '../portraits/take'

export default ((sitting, out) =>
  take(sitting, readFileSync(join(out.root, figurePath(sitting.figure))), out)) satisfies Maker<Sitting>
