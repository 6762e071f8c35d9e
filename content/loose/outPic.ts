import { heroStage, starChart } from '../paint/grounds'
import { arena, hall } from '../paint/landscapes'
import type { Picture } from '../paint/svg'

/** Pictures with files of their own in `resources/ui/outPic/`, by name with ending. Each is painted only when asked for. */
export const outPic: Record<string, () => Picture> = {
  // behind full-screen pages
  'hall.jpg': () => hall(),
  'hallWood.jpg': () => hall('wood'),
  'hallViolet.jpg': () => hall('violet'),
  'hallGreen.jpg': () => hall('green'),
  'arena.jpg': () => arena(),

  // heroes
  'DTSKDtips01dacaodi.png': heroStage,
  'starPatternEquipPanel-XCZJMDITU.png': starChart,
}
