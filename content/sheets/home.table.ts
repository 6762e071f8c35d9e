/*
 * Plain tables that give a glyph and a material for each icon id, together with the names of two
 * sheets. Nothing is painted here.
 */
import type { Material } from '../paint/theme'

/**
 * The tables below use some of the same ids: 1 is a scroll among the menu icons and crossed swords
 * among the modes. An id therefore needs its sheet beside it to mean one picture.
 */
export const MENU_ICON_SHEET = 'menuIcons/menuIcons'
export const MODE_SHEET = 'modes/modes'

/**
 * Glyph and material vary independently, so one shape can serve several ids: `present` is ruby for
 * 6 and sky for 229. The ids have gaps, and the tables are typed by plain numbers, so the compiler
 * accepts a lookup such as 11 in either table, which yields undefined. Code that reads an id from
 * elsewhere has to allow for that.
 */
type Drawn = readonly [glyph: string, of: Material]

/** Icons of the main screen by their ids. */
export const MENU_ICONS: Readonly<Record<number, Drawn>> = {
  1:   ['tied-scroll', 'paper'],      2:   ['laurels-trophy', 'gold'],  3:   ['knapsack', 'leather'],      4:   ['envelope', 'paper'],
  5:   ['shaking-hands', 'sky'],      6:   ['present', 'ruby'],         7:   ['flying-flag', 'ruby'],      8:   ['compass', 'gold'],
  9:   ['star-formation', 'violet'],  10:  ['fairy', 'pink'],           101: ['shop', 'leaf'],             104: ['big-egg', 'bone'],
  105: ['crystal-ball', 'sky'],       106: ['telescope', 'steel'],      201: ['party-popper', 'fire'],     202: ['hourglass', 'gold'],
  203: ['swap-bag', 'leather'],       204: ['open-treasure-chest', 'gold'], 205: ['podium', 'gold'],       206: ['pocket-watch', 'ruby'],
  207: ['spell-book', 'violet'],      208: ['checklist', 'leaf'],       209: ['card-random', 'sky'],       210: ['witch-flight', 'night'],
  211: ['steam-locomotive', 'steel'], 212: ['gems', 'sky'],             213: ['piggy-bank', 'pink'],       214: ['box-unpacking', 'wood'],
  215: ['crown', 'gold'],             216: ['barbute', 'ruby'],         217: ['kimono', 'pink'],           218: ['clothes', 'violet'],
  219: ['book-cover', 'ruby'],        220: ['dungeon-gate', 'steel'],   221: ['star-formation', 'gold'],   222: ['crossed-swords', 'fire'],
  223: ['floating-platforms', 'teal'], 224: ['barn', 'wood'],           225: ['book-aura', 'gold'],        226: ['two-shadows', 'violet'],
  227: ['queen-crown', 'gold'],       228: ['horse-head', 'leather'],   229: ['present', 'sky'],           230: ['feathered-wing', 'bone'],
  231: ['cash', 'leaf'],              232: ['fairy-wand', 'pink'],      233: ['saddle', 'leather'],        234: ['price-tag', 'fire'],
  235: ['angel-wings', 'sky'],        236: ['floating-crystal', 'leaf'], 237: ['alarm-clock', 'sky'],      238: ['cauldron', 'gold'],
  239: ['ticket', 'gold'],
}

/** Entries of the modes hub and shortcuts of the fail screens. */
export const MODES: Readonly<Record<number, Drawn>> = {
  1:   ['crossed-swords', 'ruby'],    2:   ['dungeon-gate', 'steel'],   3:   ['ancient-ruins', 'bone'],    4:   ['dragon-head', 'fire'],
  5:   ['portal', 'violet'],          6:   ['gems', 'sky'],             7:   ['laurels-trophy', 'gold'],   8:   ['galleon', 'wood'],
  9:   ['war-pick', 'steel'],         13:  ['chest', 'wood'],           14:  ['barbute', 'gold'],
  101: ['upgrade', 'leaf'],           102: ['anvil', 'steel'],          103: ['crystal-ball', 'sky'],      104: ['team-idea', 'gold'],
}
