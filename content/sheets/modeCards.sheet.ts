import { type LandName, meadowScene } from '../paint/landscapes'
import { object } from '../paint/objects'
import { photo } from '../paint/photos'
import { circle, ellipse, group, linear, path, picture, radial, rect, repeat, stroke } from '../paint/svg'
import type { Material } from '../paint/theme'
import type { SharedSheet } from './sheet'

const [W, H] = [256, 250]
/** Where the hero of a card stands. */
const HERO = [-42, 48, 216, 192] as const

const land = (name: LandName, seed: number) => () => group('scale(.45)', meadowScene(name, seed, W / 0.45, 900, 330))
const tinted = (scene: () => string, colour: string) => () => scene() + rect(0, 0, W, H, 0, linear(`${colour}/.6 ${colour}/.25`))
const sea = () =>
  rect(0, 0, W, H, 0, linear('#4fa8f4 #d8f2ff@0.55 #38a6e0@0.56 #1a5fb4')) +
  ellipse(60, 44, 46, 14, '#fff', { opacity: 0.85 }) +
  repeat(12, i => path(`M${(i * 83) % 230} ${150 + i * 8} q8 -6 16 0 t16 0`, 'none', { ...stroke('#fff', 3), opacity: 0.5 }))

/** A place, the thing that the mode is about, and a hero before it. */
const card = (scene: () => string, glyph: string, of: Material, hero: () => string) =>
  picture(
    W,
    H,
    () =>
      scene() +
      circle(166, 104, 104, radial('#fffbd0/.85 #ffe27a/.4@0.5 #ffd24a/0')) +
      object(glyph, of, 90, 24, 154) +
      ellipse(66, 226, 48, 11, '#1a0606', { opacity: 0.3 }) +
      hero(),
    { round: 14 },
  )

/** Entries of the modes hub, by their ids. */
export default {
  pictures: () => ({
    mode1: card(land('autumn', 3), 'crossed-swords', 'steel', () => photo(20101, 'full', ...HERO)),
    mode2: card(land('night', 5), 'evil-tower', 'steel', () => photo(20112, 'full', ...HERO)),
    mode3: card(land('spring', 7), 'ancient-ruins', 'bone', () => photo(20144, 'full', ...HERO)),
    mode4: card(land('lava', 9), 'dragon-head', 'fire', () => photo(20124, 'full', ...HERO)),
    mode5: card(tinted(land('night', 11), '#a040e0'), 'portal', 'violet', () => photo(20131, 'full', ...HERO)),
    mode6: card(land('snow', 13), 'gems', 'sky', () => photo(20135, 'full', ...HERO)),
    mode7: card(tinted(land('snow', 15), '#ffb030'), 'laurels-trophy', 'gold', () => photo(20116, 'full', ...HERO)),
    mode8: card(sea, 'galleon', 'wood', () => photo(20156, 'full', ...HERO)),
    mode9: card(land('spring', 17), 'flowers', 'pink', () => photo(20146, 'full', ...HERO)),
    mode13: card(tinted(land('autumn', 19), '#20b0a0'), 'open-treasure-chest', 'gold', () => photo(20162, 'full', ...HERO)),
    mode14: card(tinted(land('autumn', 21), '#d02030'), 'barbute', 'gold', () => photo(20127, 'full', ...HERO)),
  }),
} satisfies SharedSheet
