import type { Style } from '../../rig/clips/hero'
import type { Build } from '../../rig/skeleton'
import type { Layer } from '../../sculpt/mesh'
import type { HeroLook } from '../look'
import { BLADES } from './blades'
import { OFFHANDS } from './offhands'
import { POLES } from './poles'
import { Smith } from './smith'

const WEAPONS = { ...BLADES, ...POLES }

export type Weapon = keyof typeof WEAPONS
export type Offhand = keyof typeof OFFHANDS

/** Oversized: they are what tells heroes apart in a crowd. */
const SIZES: Partial<Record<Weapon, number>> = { sword: 1.28, greatsword: 1.25, daggers: 1.25, staff: 1.12, lantern: 1.12 }

const STYLES: Partial<Record<Weapon, Style>> = {
  staff: 'caster',
  lantern: 'caster',
  wand: 'caster',
  lute: 'caster',
  bow: 'archer',
}

export const styleOf = (weapon: Weapon): Style => STYLES[weapon] ?? 'melee'

/** What a figure carries, with the colours that this needs. Monsters can carry it, too. */
export type Gear = Partial<Pick<HeroLook, 'weapon' | 'offhand'>> & Smith['look']

/** Everything that a figure carries, as layers of its weapon mesh. */
export function forge(gear: Gear, build: Build): Layer[] {
  const layers: Layer[] = []
  const { weapon, offhand } = gear
  const size = weapon ? (SIZES[weapon] ?? 1.17) : 1
  const smith = (hand: 'L' | 'R') => new Smith(gear, layers, build, hand, size)
  if (weapon) WEAPONS[weapon](smith('R'), smith('L'))
  if (offhand) OFFHANDS[offhand](smith('L'))
  return layers
}
