import { readFileSync } from 'node:fs'
import type { Maker } from '../pack/step'

/** The fonts' licence must go with every copy of the fonts. */
export default ((_, out) => {
  const licence = readFileSync('node_modules/@fontsource/baloo-2/LICENSE', 'utf8')
  out.write('resources/NOTICE.txt', `${readFileSync('NOTICE', 'utf8')}\n\n${licence}`)
}) satisfies Maker
