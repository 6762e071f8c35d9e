import { gameFont } from '../fonts/fonts'
import type { Maker } from '../pack/step'

export default (async (further, out) => {
  // The address is fixed; browsers look into the file, which is packed as WOFF2.
  out.write('resources/ui/font/font.TTF', await gameFont(further))
}) satisfies Maker<string>
