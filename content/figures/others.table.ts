/*
 * Lists the figures that are neither roles of heroes nor monsters: leaders, mounts, wings, elves,
 * pets and things. Each row joins a figure id and a name to a look, and the look's `kind` decides
 * which other fields it carries. The tables hold data alone, so a new figure in a known style is
 * one more row. Ids must stay unique across all the lists, because `figurePath` makes the model's
 * path from the id and nothing else: 5001 becomes `resources/res/role/5001.glb`. Among the boxes
 * from 5005 to 5014, an odd id is the closed box and the next even id the same box opening.
 */
import type { FigureEntry } from './cast'

/**
 * The trim of the first six leaders and the headband of 3021. The two night outfits have a pale
 * trim of their own, and the ribbon of the purple boxes repeats this value as a plain number, so a
 * change here does not reach it. In the leaders' ids the last digit tells the sex, 1 for male and
 * 2 for female, and the digit before it the outfit; hair colour and eyes stay the same throughout,
 * so a player remains recognisable in any of them.
 */
const GOLD = 0xffc64a

/** Leaders of players by sex, plain and in the outfits of the wardrobe. */
export const LEADERS: FigureEntry[] = [
  { figure: 3001, name: '旅者服·男',   look: { kind: 'hero', weapon: 'sword', outfit: 'tunic',    hair: 'swept',    mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x3a9a8a, light: 0xfff2d8, trim: GOLD,     cape: 0xe8e0d0, lining: 0x3a9a8a, pads: 0xd8a860, strap: true } },
  { figure: 3002, name: '旅者服·女',   look: { kind: 'hero', weapon: 'sword', outfit: 'tunic',    hair: 'pony',     mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x3a9a8a, light: 0xfff2d8, trim: GOLD,     cape: 0xe8e0d0, lining: 0x3a9a8a, pads: 0xd8a860, strap: true, lashes: true } },
  { figure: 3011, name: '银甲·男',     look: { kind: 'hero', weapon: 'sword', outfit: 'knight',   hair: 'swept',    mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x3a78c8, light: 0xffffff, trim: GOLD,     metal: 0xd0d8e8, cape: 0x3a78c8, collar: 'fur', collarColour: 0xffffff } },
  { figure: 3012, name: '银甲·女',     look: { kind: 'hero', weapon: 'sword', outfit: 'valkyrie', hair: 'pony',     mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x3a78c8, light: 0xffffff, trim: GOLD,     metal: 0xd0d8e8, cape: 0x3a78c8, hat: 'tiara', lashes: true } },
  { figure: 3021, name: '春祭·男',     look: { kind: 'hero', weapon: 'sword', outfit: 'kimono',   hair: 'swept',    mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0xc84a50, light: 0xfff0e0, trim: GOLD,     hat: 'band', hatColour: GOLD } },
  { figure: 3022, name: '春祭·女',     look: { kind: 'hero', weapon: 'sword', outfit: 'kimono',   hair: 'bun',      mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0xe87a98, light: 0xfff0e0, trim: GOLD,     hat: 'flower', lashes: true } },
  { figure: 3031, name: '夜巡·男',     look: { kind: 'hero', weapon: 'sword', outfit: 'coat',     hair: 'swept',    mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x4a3a70, light: 0xc8b8f0, trim: 0xd8d0f0, hat: 'tall', hatColour: 0x4a3a70, hatTrim: 0xd0a0f0 } },
  { figure: 3032, name: '夜巡·女',     look: { kind: 'hero', weapon: 'sword', outfit: 'coat',     hair: 'waves',    mood: 'brave', hairColour: 0x6a4028, eyes: 0x3f9a6a, main: 0x4a3a70, light: 0xc8b8f0, trim: 0xd8d0f0, hat: 'tall', hatColour: 0x4a3a70, hatTrim: 0xd0a0f0, lashes: true } },
]

/**
 * Animals to ride, each with a saddle colour. Kinds share a muzzle and differ by the optional
 * fields: the pony and the unicorn are both `horse`, told apart by `horns`, while the lion and the
 * leopard are both `cat`, one with a `ruff` and the other with `spots`. Mind that `spots` takes a
 * colour, not the name of a style as `mane` and `horns` do. The ids are tied to the table of
 * shapes through `lookOfFigure`, which takes off 100: 7103 has the look 7003. A new id has to keep
 * that distance.
 */
export const MOUNTS: FigureEntry[] = [
  { figure: 7101, name: '白尾犬',      look: { kind: 'beast', muzzle: 'wolf',  ears: 'pointed', tail: 'bushy',   main: 0xe8c8a0, light: 0xfff6e8, eyes: 0x3a8ad8, saddle: 0xb8343e } },
  { figure: 7102, name: '栗鬃小马',    look: { kind: 'beast', muzzle: 'horse', ears: 'small',   tail: 'flowing', mane: 'crest', main: 0xb0703c, light: 0xf0d8b0, accent: 0x6a3a28, eyes: 0x5a3a28, saddle: 0x3a78a8 } },
  { figure: 7103, name: '森角鹿',      look: { kind: 'beast', muzzle: 'deer',  ears: 'long',    tail: 'curl',    horns: 'antlers', main: 0xc08a50, light: 0xfff0d0, accent: 0x8a5a38, eyes: 0x3a6a48, saddle: 0x4a8a4a } },
  { figure: 7104, name: '赤焰狮',      look: { kind: 'beast', muzzle: 'cat',   ears: 'round',   tail: 'tuft',    mane: 'ruff', main: 0xe8b050, light: 0xfff0c8, accent: 0xd0502c, eyes: 0x4a9a50, saddle: 0x6a3a98 } },
  { figure: 7105, name: '霜原雪豹',    look: { kind: 'beast', muzzle: 'cat',   ears: 'round',   tail: 'bushy',   spots: 0x46507a, main: 0xc4cee4, light: 0xffffff, accent: 0x6a7aa0, eyes: 0x38b8d8, saddle: 0x3a5aa8 } },
  { figure: 7106, name: '星辉独角兽',  look: { kind: 'beast', muzzle: 'horse', ears: 'small',   tail: 'flowing', mane: 'crest', horns: 'unicorn', main: 0xf0ecff, light: 0xffffff, accent: 0xa078e8, eyes: 0x9a50d8, saddle: 0xf0a040 } },
]

/**
 * Pairs of wings without a body, so a row needs no eyes, only a shape and three colours. A shape
 * may serve more than once: 8101 and 8106 are both `feather` and differ in colour alone. As with
 * mounts, `lookOfFigure` leads from the figure to its look, 8101 to 8001, and the sheet of look
 * icons is named by that second number. Moving a figure to another id therefore changes which look
 * and icon belong to it.
 */
export const WINGS: FigureEntry[] = [
  { figure: 8101, name: '初晨之羽',    look: { kind: 'wings', wing: 'feather',   main: 0xffffff, light: 0xffe9a8, accent: 0xffd878 } },
  { figure: 8102, name: '碧叶之翼',    look: { kind: 'wings', wing: 'leaf',      main: 0x4aa84a, light: 0xc8f070, accent: 0xff6a5a } },
  { figure: 8103, name: '彩蝶之翼',    look: { kind: 'wings', wing: 'butterfly', main: 0x4a9af0, light: 0x9a6af0, accent: 0xffe9a0 } },
  { figure: 8104, name: '赤龙之翼',    look: { kind: 'wings', wing: 'skin',      main: 0x8a2430, light: 0xff8a3a, accent: 0xf4e2c0 } },
  { figure: 8105, name: '寒晶之翼',    look: { kind: 'wings', wing: 'crystal',   main: 0x58b8f0, light: 0xe0ffff, accent: 0x8a6af0 } },
  { figure: 8106, name: '夜鸦之羽',    look: { kind: 'wings', wing: 'feather',   main: 0x5a4a80, light: 0xa878d8, accent: 0xd8a8ff } },
]

/**
 * One row for each crest that `spirit` can build, so this list shows every variant once. `main`
 * colours the body, `light` the belly and the wings, `accent` the crest. Each row gives its own
 * `accent` and `eyes`, so the defaults in `spirit` do not come into play here; a row without
 * `accent` would get a crest in the colour of its wings. The flower of 9108 takes only its petals
 * from `accent`, as its centre is a fixed gold. A new crest needs a name in `SpiritLook` and a
 * builder in `CRESTS` before a row can use it.
 */
export const ELVES: FigureEntry[] = [
  { figure: 9101, name: '火花儿',      look: { kind: 'spirit', crest: 'flame',  main: 0xf0703c, light: 0xffe0a0, accent: 0xff5a20, eyes: 0x8a2c18 } },
  { figure: 9102, name: '水滴儿',      look: { kind: 'spirit', crest: 'drop',   main: 0x5ab8f0, light: 0xe8faff, accent: 0x3a90e8, eyes: 0x1c4a98 } },
  { figure: 9103, name: '叶芽儿',      look: { kind: 'spirit', crest: 'leaves', main: 0x8ad060, light: 0xf8ffd0, accent: 0x4aa83c, eyes: 0x3a6a28 } },
  { figure: 9104, name: '电团儿',      look: { kind: 'spirit', crest: 'spark',  main: 0x7a70d8, light: 0xfff2b0, accent: 0xffd030, eyes: 0x3a2a88 } },
  { figure: 9105, name: '霜粒儿',      look: { kind: 'spirit', crest: 'ice',    main: 0xb8dcf4, light: 0xffffff, accent: 0x70d8ff, eyes: 0x3a70b0 } },
  { figure: 9106, name: '星点儿',      look: { kind: 'spirit', crest: 'star',   main: 0xf0c050, light: 0xfff8d8, accent: 0xffe060, eyes: 0x8a5a20 } },
  { figure: 9107, name: '月牙儿',      look: { kind: 'spirit', crest: 'moon',   main: 0x5a5a98, light: 0xd0d0ff, accent: 0xfff0a0, eyes: 0xffd860 } },
  { figure: 9108, name: '花蕊儿',      look: { kind: 'spirit', crest: 'petals', main: 0xf8c8d8, light: 0xffffff, accent: 0xff7aa8, eyes: 0xa03a68 } },
]

/** The cats of the idle screen and of the draws. */
export const PETS: FigureEntry[] = [
  { figure: 5101, name: '橘橘',        look: { kind: 'cat', main: 0xf2a04a, light: 0xfff2dc, accent: 0xc8602c, eyes: 0x4a9a50 } },
  { figure: 5102, name: '墨墨',        look: { kind: 'cat', main: 0x565078, light: 0xf4f0ff, accent: 0x3a3458, eyes: 0xf0c830 } },
]

/** Things with figure ids that the game's own code names. */
export const THINGS: FigureEntry[] = [
  { figure: 5001,   name: '金币',     look: { kind: 'coin' } },
  { figure: 5005,   name: '木盲盒',   look: { kind: 'box', main: 0xb87a48, ribbon: 0x6ac050, opening: false } },
  { figure: 5006,   name: '木盲盒',   look: { kind: 'box', main: 0xb87a48, ribbon: 0x6ac050, opening: true } },
  { figure: 5007,   name: '蓝盲盒',   look: { kind: 'box', main: 0x4a90e0, ribbon: 0xffffff, opening: false } },
  { figure: 5008,   name: '蓝盲盒',   look: { kind: 'box', main: 0x4a90e0, ribbon: 0xffffff, opening: true } },
  { figure: 5009,   name: '紫盲盒',   look: { kind: 'box', main: 0x8a58d8, ribbon: 0xffc64a, opening: false } },
  { figure: 5010,   name: '紫盲盒',   look: { kind: 'box', main: 0x8a58d8, ribbon: 0xffc64a, opening: true } },
  { figure: 5011,   name: '金盲盒',   look: { kind: 'box', main: 0xf0b030, ribbon: 0xe8404a, opening: false } },
  { figure: 5012,   name: '金盲盒',   look: { kind: 'box', main: 0xf0b030, ribbon: 0xe8404a, opening: true } },
  { figure: 5013,   name: '红盲盒',   look: { kind: 'box', main: 0xe0484a, ribbon: 0xffe27a, opening: false } },
  { figure: 5014,   name: '红盲盒',   look: { kind: 'box', main: 0xe0484a, ribbon: 0xffe27a, opening: true } },
  { figure: 5015,   name: '彩蛋',     look: { kind: 'egg' } },
  { figure: 5016,   name: '许愿盒',   look: { kind: 'box', main: 0x28b8b0, ribbon: 0xff8ac8, opening: true } },
  { figure: 500006, name: '奖品框',   look: { kind: 'prizeFrame' } },
]
