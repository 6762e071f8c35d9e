import { captionedMedal, medal } from '../paint/objects'
import { places, tabs } from './panels.table'

const medals = new Map([...places, ...tabs].map(row => [row[0], row]))

function medalOf(panel: number) {
  const medal = medals.get(panel)
  if (!medal) throw new Error(`panel ${panel} has no medal`)
  return medal
}

/** The picture of a screen on its tab. Buttons that lead to the tab show the same. */
export function tabMedal(panel: number) {
  const [, caption, glyph, of, disc, inner] = medalOf(panel)
  return captionedMedal(caption, glyph, of, disc, 116, inner)
}
/** The same without its caption, for buttons with a label of their own. */
export function screenMedal(panel: number, size: number) {
  const [, , glyph, of, disc, inner] = medalOf(panel)
  return medal(glyph, of, disc, size, inner)
}
