import { heroStage, starChart, tipHead } from '../paint/grounds'
import { arena, hall } from '../paint/landscapes'
import type { Picture } from '../paint/svg'

const series = (prefix: string, ending: string, from: number, to: number, paint: (i: number) => Picture) =>
  Object.fromEntries(Array.from({ length: to - from + 1 }, (_, i) => [`${prefix}${from + i}${ending}`, () => paint(from + i)]))

/** Pictures with files of their own in `resources/ui/outPic/`, by name with ending. Each is painted only when asked for. */
export const outPic: Record<string, () => Picture> = {
  // behind full-screen pages
  'hall.jpg': () => hall(),
  'hallWood.jpg': () => hall('wood'),
  'hallViolet.jpg': () => hall('violet'),
  'hallGreen.jpg': () => hall('green'),
  'arena.jpg': () => arena(),

  // behind the heads of tips, by quality
  ...series('qualityTipsBg', '.png', 1, 8, tipHead),

  // heroes
  'DTSKDtips01dacaodi.png': heroStage,
  'starPatternEquipPanel-XCZJMDITU.png': starChart,
}
