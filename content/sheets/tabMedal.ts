import { captionedMedal } from '../paint/objects'
import { places, tabs } from './panels.table'

const medals = new Map([...places, ...tabs].map(one => [one[0], one]))

/** The picture of a screen on its tab. Buttons that lead to the tab show the same. */
export function tabMedal(panel: number) {
  const medal = medals.get(panel)
  if (!medal) throw new Error(`panel ${panel} has no medal`)
  const [, caption, glyph, of, disc, inner] = medal
  return captionedMedal(caption, glyph, of, disc, 116, inner)
}
