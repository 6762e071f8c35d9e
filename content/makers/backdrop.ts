import { basename } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Backdrop } from '../backdrops/plane'
import type { Maker } from '../pack/step'
import { pixelsOf } from '../paint/canvas'
import { webp } from '../paint/sheet'

export default (async (file, out) => {
  const paint: () => Backdrop = (await import(pathToFileURL(file).href)).default
  // WebP in spite of the address: a third of the size, and browsers go by the content.
  for (const [i, { sheet }] of paint().entries())
    out.write(`resources/res/gate/${basename(file, '.ts')}${i}.png`, await webp(pixelsOf(sheet)))
}) satisfies Maker<string>
