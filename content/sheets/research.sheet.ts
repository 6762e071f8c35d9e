import { medal } from '../paint/objects'
import type { SharedSheet } from './sheet'

export const researchIcons = {
  blade: () => medal('sickle', 'steel', 'leaf', 128),
  eye: () => medal('magnifying-glass', 'gold', 'sky', 128),
  purse: () => medal('two-coins', 'copper', 'teal', 128),
  boots: () => medal('wingfoot', 'bone', 'sky', 128),
  map: () => medal('treasure-map', 'paper', 'night', 128),
  alchemy: () => medal('bubbling-flask', 'gold', 'ruby', 128),
  jewel: () => medal('cut-diamond', 'sky', 'violet', 128),
  workshop: () => medal('anvil', 'steel', 'fire', 128),
  drill: () => medal('ore', 'steel', 'teal', 128),
  toolbox: () => medal('toolbox', 'wood', 'leaf', 128),
}

/** The skills of the research tree. */
export default {
  pictures: () => Object.fromEntries(Object.entries(researchIcons).map(([name, paint]) => [name, paint()])),
} satisfies SharedSheet
