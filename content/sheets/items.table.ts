/*
 * Turns tables of glyphs and materials into the pictures of items and gear. Items come from two
 * sources, rows drawn from a glyph and painters written by hand, which are merged under one set of
 * names; where both had a name, the painter would win. The sheets take the two finished records,
 * while other paintings ask for a single item by name, either as bare shapes or as a picture
 * without its light. The records are put together when the module loads, so the tables and helpers
 * have to stand above them.
 */
import { art, artOf, chest, cocoon, coin, gem, object, payCard, plainObject } from '../paint/objects'
import { type Picture, picture } from '../paint/svg'
import type { Material, Matter } from '../paint/theme'

// Pictures of items. Rows of the item table name them: sheet "items/items" or "gear/gear", picture as here.

/** Glyph, material and, where it helps, the colour seen through the gaps. */
const THINGS = {
  // food, gifts and what is used up
  potionRed:     ['round-potion', 'ruby'],
  potionBlue:    ['round-potion', 'sky'],
  potionGreen:   ['round-potion', 'leaf'],
  potionViolet:  ['standing-potion', 'violet'],
  potionBlack:   ['potion-of-madness', 'night'],
  tubeGreen:     ['corked-tube', 'leaf'],
  pillGreen:     ['potion-ball', 'leaf'],
  pillViolet:    ['potion-ball', 'violet'],
  pillBlue:      ['potion-ball', 'sky'],
  pillRed:       ['potion-ball', 'ruby'],
  meat:          ['meat', 'fire'],
  fish:          ['fried-fish', 'sky'],
  catFood:       ['canned-fish', 'steel'],
  driedFish:     ['double-fish', 'teal'],
  seafood:       ['shrimp', 'ruby'],
  bread:         ['bread', 'wood'],
  candy:         ['wrapped-sweet', 'gold'],
  cake:          ['cake-slice', 'pink'],
  apple:         ['shiny-apple', 'ruby'],
  wheat:         ['wheat', 'gold'],
  sprout:        ['sprout', 'leaf'],
  seed:          ['plant-seed', 'leather'],
  grass:         ['high-grass', 'leaf'],
  flower:        ['flowers', 'pink'],
  rose:          ['rose', 'ruby'],
  // papers and books
  scroll:        ['scroll-unfurled', 'paper'],
  scrollTied:    ['tied-scroll', 'paper', '#c8342c'],
  scrollGold:    ['tied-scroll', 'gold', '#c8342c'],
  sheet:         ['papers', 'paper'],
  map:           ['treasure-map', 'paper'],
  letter:        ['envelope', 'paper', '#c98a3c'],
  ticket:        ['ticket', 'gold'],
  ticketBlue:    ['ticket', 'sky'],
  ticketRed:     ['ticket', 'ruby'],
  ticketGreen:   ['ticket', 'leaf'],
  ticketNight:   ['ticket', 'night'],
  ticketViolet:  ['ticket', 'violet'],
  bookRed:       ['book-cover', 'ruby', '#ffe08a'],
  bookBlue:      ['book-cover', 'sky', '#fff4c0'],
  bookMagic:     ['spell-book', 'violet'],
  card:          ['card-joker', 'paper', '#8d45e0'],
  banner:        ['flying-flag', 'ruby'],
  // keys, boxes, bags
  key:           ['key', 'gold'],
  keySteel:      ['key', 'steel'],
  keyViolet:     ['key', 'violet'],
  keyDungeon:    ['skeleton-key', 'bone'],
  bag:           ['swap-bag', 'leather'],
  knapsack:      ['knapsack', 'leather'],
  present:       ['present', 'ruby', '#ffe08a'],
  presentWood:   ['present', 'wood', '#7fd04a'],
  presentBlue:   ['present', 'sky', '#fff4c0'],
  presentViolet: ['present', 'violet', '#ffe08a'],
  presentGreen:  ['present', 'leaf', '#fff4c0'],
  presentTeal:   ['present', 'teal', '#fff4c0'],
  presentGold:   ['present', 'gold', '#f8463c'],
  presentPink:   ['present', 'pink', '#fff4c0'],
  ringBox:       ['ring-box', 'ruby'],
  egg:           ['big-egg', 'bone'],
  eggGold:       ['easter-egg', 'gold'],
  // what things are made of
  ore:           ['ore', 'teal'],
  stone:         ['stone-pile', 'bone'],
  anvil:         ['anvil', 'steel'],
  hammer:        ['flat-hammer', 'steel'],
  sickle:        ['sickle', 'steel'],
  cart:          ['mine-wagon', 'ruby'],
  rope:          ['rope-coil', 'leather'],
  feather:       ['feather', 'sky'],
  featherGold:   ['feather', 'gold'],
  featherRed:    ['feather', 'ruby'],
  featherWhite:  ['feather', 'bone'],
  featherPair:   ['two-feathers', 'sky'],
  catWand:       ['fairy-wand', 'pink'],
  unknownHero:   ['uncertainty', 'gold'],
  crystal:       ['crystal-shine', 'teal'],
  sapphire:      ['emerald', 'sky', '#d8f4ff'],
  shardsBlue:    ['crystal-cluster', 'sky', '#d8f4ff'],
  shardsViolet:  ['crystal-cluster', 'violet'],
  shardsGold:    ['crystal-cluster', 'gold'],
  shardsRed:     ['crystal-cluster', 'ruby'],
  runeStone:     ['rune-stone', 'night'],
  orb:           ['crystal-ball', 'sky'],
  orbFire:       ['dragon-orb', 'fire'],
  magicDust:     ['powder', 'pink'],
  flame:         ['flame', 'fire'],
  lightning:     ['lightning-helix', 'gold'],
  clover:        ['clover', 'leaf'],
  moon:          ['moon', 'gold'],
  sun:           ['sun', 'gold'],
  starDust:      ['star-formation', 'gold'],
  starFalling:   ['falling-star', 'gold'],
  leafFalling:   ['maple-leaf', 'fire'],
  magicSwirl:    ['star-swirl', 'violet'],
  // marks of honour
  medal:         ['medal', 'gold'],
  rankBadge:     ['rank-3', 'gold'],
  trophy:        ['trophy', 'gold'],
  crown:         ['crown', 'gold'],
  laurel:        ['laurel-crown', 'leaf'],
  badge:         ['star-medal','gold'],
  markSword:     ['broadsword', 'fire'],
  markShield:    ['shield', 'sky'],
  markHeart:     ['hearts', 'leaf'],
  sealClub:      ['flower-emblem', 'ruby'],
  helmetMark:    ['spartan-helmet', 'gold'],
  // gear of leader, mount and wing, elves
  saddle:        ['saddle', 'leather'],
  horseshoe:     ['horseshoe', 'steel'],
  bridle:        ['horse-head', 'leather'],
  stirrup:       ['belt-buckles', 'gold'],
  wingFeathered: ['feathered-wing', 'bone'],
  wingAngel:     ['angel-wings', 'bone'],
  wingFairy:     ['fairy-wings', 'teal'],
  wingBat:       ['bat-wing', 'violet'],
  cape:          ['cape', 'ruby'],
  gloves:        ['gloves', 'leather'],
  belt:          ['belt', 'leather'],
  shoulder:      ['shoulder-armor', 'steel'],
  fairy:         ['fairy', 'pink'],
  soulFire:      ['floating-crystal', 'ruby'],
  soulEarth:     ['floating-crystal', 'wood'],
  soulWind:      ['floating-crystal', 'leaf'],
  soulLight:     ['floating-crystal', 'gold'],
  paw:           ['paw-print', 'pink'],
  horn:          ['hunting-horn', 'bone'],
  whistle:       ['whistle', 'steel'],
  bell:          ['ringing-bell', 'gold'],
  dragonHead:    ['dragon-head', 'ruby'],
  lion:          ['lion', 'gold'],
  lamp:          ['magic-lamp', 'gold'],
  harp:          ['harp', 'gold'],
  mirror:        ['mirror-mirror', 'sky'],
  chalice:       ['jeweled-chalice', 'gold'],
  compass:       ['compass', 'gold'],
  anchor:        ['anchor', 'steel'],
  hourglass:     ['hourglass', 'gold'],
  hourglassGreen: ['sands-of-time', 'leaf'],
  clock:         ['pocket-watch', 'gold'],
} as const satisfies Record<string, readonly [glyph: string, of: Material, inner?: string]>

/** Gear comes in a picture for each quality 1 to 8: the shape changes at every second step, the material at each. */
const GEAR = {
  weapon:   ['broadsword', 'pointy-sword', 'winged-sword', 'rune-sword'],
  helmet:   ['visored-helm', 'spartan-helmet', 'crested-helmet', 'overlord-helm'],
  armor:    ['armor-vest', 'breastplate', 'chest-armor', 'heart-armor'],
  boots:    ['boots', 'leg-armor', 'metal-boot', 'wingfoot'],
  ring:     ['ring', 'globe-ring', 'power-ring', 'big-diamond-ring'],
  necklace: ['necklace', 'gem-pendant', 'gem-necklace', 'emerald-necklace'],
} as const
/** Every artifact has a picture of its own, numbered from 1 in the order of their table. */
const ARTIFACTS: readonly (readonly [glyph: string, of: Material])[] = [
  ['crystal-wand', 'wood'],    ['gem-pendant', 'copper'],  ['lunar-wand', 'steel'],   ['totem-head', 'leather'],
  ['holy-grail', 'gold'],      ['thor-hammer', 'sky'],     ['spell-book', 'sky'],     ['spiked-shield', 'leaf'],
  ['feathered-wing', 'teal'],  ['dragon-orb', 'fire'],     ['compass', 'night'],      ['heart-plus', 'leaf'],
  ['imperial-crown', 'gold'],  ['magic-trident', 'ruby'],  ['sands-of-time', 'gold'], ['ship-wheel', 'violet'],
]
/** The sign on a ring of each line: attack, defence, life. */
const RING_SIGNS = [['broadsword', 'steel'], ['checked-shield', 'sky'], ['hearts', 'ruby']] as const
/**
 * Indexed by step - 1, so it needs one entry for each step and its order is the order of quality:
 * step 1 is steel, step 8 pink.
 */
const GEAR_MATERIALS = ['steel', 'leaf', 'sky', 'violet', 'gold', 'ruby', 'fire', 'pink'] as const satisfies readonly Material[]
/**
 * Literal numbers, not a range made at run time, because the type of the gear names is derived
 * from them as well. Eight steps over four glyphs make two steps for each shape.
 */
const STEPS = [1, 2, 3, 4, 5, 6, 7, 8] as const

/** Gems of the hero's four gem places and of the mine, in eight cuts of colour. */
const GEMS = ['ruby', 'sky', 'leaf', 'violet', 'gold', 'pink', 'teal', 'night'] as const satisfies readonly Material[]

/**
 * Needs at least one letter, since it reads the first. The cast keeps the literal type, so `ruby`
 * becomes `Ruby` for the compiler too and the gem names below can be checked.
 */
const capital = <T extends string>(text: T) => (text[0].toUpperCase() + text.slice(1)) as Capitalize<T>
/** A chest with a sign of what it holds at its corner. */
const chestOf = (of: Material, sign: (x: number, y: number, size: number) => string) => (size: number) =>
  chest(0, 0, size, { of }) + sign(-size * 0.04, size * 0.5, size * 0.52)
/**
 * Fixes glyph and material first and leaves place and size to `chestOf`. The ink is a twentieth of
 * the sign's own size, so the outline keeps its proportion: a chest of 100 asks for a sign of 52
 * at -4 50, with ink of 2.6.
 */
const thing = (glyph: string, of: Material) => (x: number, y: number, size: number) => object(glyph, of, x, y, size, { ink: size * 0.05 })

/** Items that are painted by hand, since they are seen most, in a square of the given size. */
const BY_HAND = {
  // Painters take the size at the time of painting and start at 0 0, because the same one serves
  // the item's picture, a small one and a shape inside another painting. Moving it is left to
  // whoever places it.
  coinCopper:  size => coin(0, 0, size, 'copper', 'crossed-swords'),
  coinClub:    size => coin(0, 0, size, 'leaf', 'flying-flag'),
  coinArena:   size => coin(0, 0, size, 'ruby', 'crossed-axes'),
  coinValor:   size => coin(0, 0, size, 'violet', 'laurel-crown'),
  coinFarm:    size => coin(0, 0, size, 'teal', 'wheat'),
  pawToken:    size => coin(0, 0, size, 'pink', 'paw-print'),
  coinStar:    size => coin(0, 0, size, 'sky', 'round-star'),
  coinPattern: size => coin(0, 0, size, 'night', 'star-formation'),
  coinNoble:   size => coin(0, 0, size, 'steel', 'queen-crown'),
  coinPoints:  size => coin(0, 0, size, 'gold', 'medal'),
  // Pay cards take no position, unlike coins and chests; they get just the size and a material.
  payCardBlue:   size => payCard(size, 'sky'),
  payCardViolet: size => payCard(size, 'violet'),
  // The call reaches the imported function, not this entry: a key of an object literal is not a
  // name in scope.
  cocoon:      size => cocoon(size, 'pink'),
  // Without options the chest falls back on the defaults of `chest`; the coloured ones below
  // differ from it by material alone.
  chestWood:   size => chest(0, 0, size),
  chestBlue:   size => chest(0, 0, size, { of: 'sky' }),
  chestViolet: size => chest(0, 0, size, { of: 'violet' }),
  chestRed:    size => chest(0, 0, size, { of: 'ruby' }),
  chestGems:         chestOf('sky', (x, y, size) => gem(x, y, size, 'ruby')),
  chestGemChoice:    chestOf('teal', (x, y, size) => gem(x, y, size, 'violet')),
  chestHeroes:       chestOf('violet', thing('visored-helm', 'steel')),
  chestHeroChoice:   chestOf('pink', thing('spartan-helmet', 'gold')),
  chestMaterials:    chestOf('leaf', thing('anvil', 'steel')),
  chestArtifacts:    chestOf('night', thing('winged-scepter', 'gold')),
  chestLeaderGear:   chestOf('leaf', thing('cape', 'ruby')),
  chestMountGear:    chestOf('teal', thing('saddle', 'leather')),
  chestWingGear:     chestOf('ruby', thing('feathered-wing', 'bone')),
  // The spread after this adds a painter for each of the eight gem materials, `gemRuby` to
  // `gemNight`. `Object.fromEntries` forgets the exact keys, so the cast restores them; without it
  // the gem names would be missing from `ItemPicture`.
  chestOpen:   size => chest(0, 0, size, { open: true }),
  ...(Object.fromEntries(GEMS.map(of => [`gem${capital(of)}`, (size: number) => gem(0, 0, size, of)])) as Record<`gem${Capitalize<(typeof GEMS)[number]>}`, (size: number) => string>),
} satisfies Record<string, (size: number) => string>

/**
 * Derived from the keys of both tables, so a new row is a valid name at once and a removed one
 * breaks its users at compile time. Keep the names distinct across the tables, since a painter
 * hides a row of the same name.
 */
export type ItemPicture = keyof typeof THINGS | keyof typeof BY_HAND
/**
 * For artifacts and signed rings the type admits any number, more than is made: `artifact17`
 * compiles although the table has 16 rows. `ring3` is the plain ring, `ring3_0` the same ring with
 * the sign of the first line.
 */
export type GearPicture = `${keyof typeof GEAR}${(typeof STEPS)[number]}` | `artifact${number}` | `ring${number}_${number}`

/**
 * A wider view of the same object. The exact type has rows of two and of three entries, and this
 * one lets the third be read from any row, undefined where it is left out.
 */
const things: Record<string, readonly [glyph: string, of: Matter, inner?: string]> = THINGS
/**
 * Also widened, so that any item name can be looked up; for names drawn from a glyph the result is
 * undefined, which the functions below test for.
 */
const byHand: Record<string, (size: number) => string> = BY_HAND

/**
 * Painters are spread last and so take precedence, as they do in `itemShape` and `smallItem`. The
 * cast is needed because `Object.fromEntries` yields plain string keys.
 */
export const itemPictures = {
  ...Object.fromEntries(Object.entries(things).map(([name, [glyph, of, inner]]) => [name, art(glyph, of, { inner })])),
  ...Object.fromEntries(Object.entries(byHand).map(([name, paint]) => [name, artOf(paint)])),
} as Record<ItemPicture, Picture>

/** An item inside another painting, in a square of that size. */
export function itemShape(name: ItemPicture, size: number): string {
  // Painters go first: their names have no row in `things`, and taking one apart below would
  // throw.
  if (byHand[name]) return byHand[name](size)
  const [glyph, of, inner] = things[name]
  // Gives a string of shapes to join into another painting, with its corner at 0 0. The ink is 4
  // at any size here, whereas `smallItem` fits it to the size.
  return object(glyph, of, 0, 0, size, { inner, ink: 4 })
}

/** An item without the light behind it, for lines of text and bars, or large. */
export function smallItem(name: ItemPicture, size: number): Picture {
  const paint = byHand[name]
  // The painter's shapes go straight into a picture of the asked size, without `artOf`, which the
  // full item pictures go through.
  if (paint) return picture(size, size, () => paint(size))
  const [glyph, of, inner] = things[name]
  // Ink is a twentieth of the size but at most 5: size 40 gets 2, size 100 gets 5, and so does
  // size 200.
  return plainObject(glyph, of, size, { inner, ink: Math.min(size * 0.05, 5) })
}

/**
 * Three groups of names. Artifacts count from 1 by their place in the table, so a row put in the
 * middle renumbers those after it. For gear, (step - 1) / 2 rounded down picks the shape and step
 * - 1 the material: `helmet5` takes glyph 2, the crested helmet, in gold. Signed rings use the
 * same rule and add the line's sign over the lower right corner, so `ring5_1` is the power ring in
 * gold with a sky shield. In those names the step comes first, then the line from 0.
 */
export const gearPictures = Object.fromEntries([
  ...ARTIFACTS.map(([glyph, of], i) => [`artifact${i + 1}`, art(glyph, of)]),
  ...Object.entries(GEAR).flatMap(([name, glyphs]) => STEPS.map(step => [`${name}${step}`, art(glyphs[Math.floor((step - 1) / 2)], GEAR_MATERIALS[step - 1])])),
  ...RING_SIGNS.flatMap(([sign, of], line) => STEPS.map(step => [`ring${step}_${line}`, artOf(size =>
    object(GEAR.ring[Math.floor((step - 1) / 2)], GEAR_MATERIALS[step - 1], 0, 0, size) + thing(sign, of)(size * 0.56, size * 0.54, size * 0.46))])),
]) as Record<GearPicture, Picture>
