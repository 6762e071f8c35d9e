import type { HeroEntry } from './cast'

const [WARRIOR, MAGE, SUPPORT, RANGER, ASSASSIN] = [2, 3, 4, 5, 6] as const
const [PALE, FAIR] = [0xffe0c8, 0xffd9ba]
const [GOLD, WHITE] = [0xffc64a, 0xffffff]

interface SkinEntry extends HeroEntry {
  /** The hero who wears it. */
  hero: number
}

/** Other clothes for heroes. */
export const SKINS: SkinEntry[] = [
  { role: 19101, hero: 101, name: '晨锋·夏日祭', career: WARRIOR,  quality: 5, look: { weapon: 'katana',  outfit: 'kimono', hair: 'spiky',    hat: 'band',    mood: 'brave', skin: FAIR, hairColour: 0xf08a2c, eyes: 0x2f8ad8, main: 0x2a4a9a, light: WHITE,    trim: 0xff7a5a, hatColour: 0xff7a5a, gloves: 'none' } },
  { role: 19301, hero: 101, name: '晨锋·王国骑士', career: WARRIOR, quality: 6, look: { weapon: 'sword',  offhand: 'shield', outfit: 'knight', hair: 'spiky', hat: 'tiara', mood: 'brave', skin: FAIR, hairColour: 0xf08a2c, eyes: 0x2f8ad8, main: 0xc8343e, light: WHITE, trim: GOLD, metal: 0xe8e4f0, emblem: 0xc8343e, cape: 0xc8343e, lining: GOLD } },
  { role: 19501, hero: 101, name: '晨锋·远航',   career: WARRIOR,  quality: 5, look: { weapon: 'sword',   outfit: 'coat',   hair: 'spiky',    hat: 'admiral', mood: 'sly',   skin: FAIR, hairColour: 0xf08a2c, eyes: 0x2f8ad8, main: 0x1f7a78, light: 0xfff0d0, trim: GOLD, hatColour: 0x1c4a58, hatTrim: GOLD, collar: 'scarf', collarColour: 0xe8404a, strap: true } },
  { role: 19131, hero: 131, name: '绯月·魔女夜', career: MAGE,     quality: 6, look: { weapon: 'staff',   outfit: 'dress',  hair: 'twin',     hat: 'wizard',  mood: 'sly',   skin: FAIR, hairColour: 0xf08ab0, eyes: 0x9a4ad8, main: 0x3a2a5a, light: 0xff9a3a, trim: 0xff9a3a, hatColour: 0x3a2a5a, hatTrim: 0xff9a3a, gem: 0x9aff5a, boots: 0x3a2a5a, gloves: 'none', lashes: true } },
  { role: 19141, hero: 141, name: '铃兰·海盐假日', career: SUPPORT, quality: 6, look: { weapon: 'wand', offhand: 'book', outfit: 'dress', hair: 'long', hat: 'straw', mood: 'soft', skin: FAIR, hairColour: 0xfff0d8, eyes: 0x40b8d8, main: 0x6ac8d8, light: WHITE,    trim: 0xffb0a0, hatColour: 0xf4dc9a, hatTrim: 0x6ac8d8, emblem: 0xffb0a0, boots: 0xf4e0c0, gloves: 'none', lashes: true, lashColour: 0x6a4a58 } },
  { role: 19151, hero: 151, name: '枫羽·雪夜猎人', career: RANGER,  quality: 5, look: { weapon: 'bow',  outfit: 'coat',   hair: 'pony',     hat: 'hood',    mood: 'brave', skin: PALE, hairColour: 0xa8502e, eyes: 0x3fae8a, main: 0x4a6a9a, light: WHITE,    trim: 0xdfe8ff, hatColour: 0x4a6a9a, hatTrim: WHITE, collar: 'fur', collarColour: WHITE, plume: 0xdfe8ff, quiver: true, lashes: true } },
  { role: 19161, hero: 161, name: '夜隼·白昼',   career: ASSASSIN, quality: 5, look: { weapon: 'daggers', outfit: 'tunic',  hair: 'swept',    hat: 'band',    mood: 'calm',  skin: FAIR, hairColour: 0x3a3a5c, eyes: 0x38b0c0, main: 0xf0ece0, light: 0xd0b070, trim: GOLD,     hatColour: 0xd0b070, collar: 'scarf', collarColour: 0xd84a50, strap: true } },
]
