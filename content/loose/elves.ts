import { ELVES } from '../figures/others.table'
import { elfCutIn } from '../figures/paths'
import { photo } from '../paint/photos'
import { type Picture, picture } from '../paint/svg'
import { letters } from '../paint/words'
import type { Portrait } from '../portraits/portraits'

/** Portraits that this file requests by number instead of with `photo(...)`, so the build can't find them by itself. */
export const elfPortraits: readonly Portrait[] = ELVES.map(({ figure }) => [figure, 'large'])

/** What slides over a battle when an elf acts. */
export const elfPictures: Record<string, () => Picture> = Object.fromEntries(
  ELVES.flatMap(({ figure, name }, i) => {
    const [itself, itsName] = elfCutIn(i + 1)
    return [
      [`jinglingjineng/${itself}.png`, () => picture(280, 280, () => photo(figure, 'large', 0, 0, 280))],
      [`jinglingjineng/${itsName}.png`, () => picture(380, 120, () => letters(name, 190, 86, 76, 'gold'))],
    ]
  }),
)
