import { gameFont } from '../fonts/fonts'
import type { Maker } from '../pack/step'

export default (async ({ file, letters }, out) => {
  // The address is fixed; browsers look into the file, which is packed as WOFF2.
  out.write(`resources/ui/font/${file}`, await gameFont(letters))
}) satisfies Maker<{ file: string; letters: string }>
