import type { EffectFile, EffectPart } from '#engine/formats'

/** Where an effect is put, as the figure table says it. */
const AT_FEET = { parentType: 11, bone: '' }
const ON_FIGURE = { parentType: 17, bone: '' }
const ON_BODY = { parentType: 1, bone: 'hit_GD' }

export interface Effect extends EffectFile {
  figure: number
  parentType: number
  bone: string
  /** Bullets fly at that speed, in units a second. */
  speed?: number
}

const once = (figure: number, place: typeof AT_FEET, length: number, ...parts: EffectPart[]): Effect => ({ figure, ...place, length, parts })
const loop = (figure: number, place: typeof AT_FEET, length: number, ...parts: EffectPart[]): Effect => ({ figure, ...place, length, loop: true, parts })
const bullet = (figure: number, speed: number, ...parts: EffectPart[]): Effect => ({
  figure, speed, parentType: 4, bone: 'shoot_GD', length: 1000, loop: true, parts,
})

/** Effects of the battle scenes by the names that skills and buffs call them. */
export const EFFECTS = {
  // blows
  slash:        once(100201, ON_BODY,   240,  { draw: 'slash' }),
  slashGold:    once(100202, ON_BODY,   240,  { draw: 'slash', color: 0xffc83a, size: 1.3 }),
  slashRed:     once(100203, ON_BODY,   240,  { draw: 'slash', color: 0xff5a4a, size: 1.2 }),
  slashDouble:  once(100204, ON_BODY,   420,  { draw: 'slash', color: 0xb08aff }, { draw: 'slash', color: 0xff8ac8, at: 160, size: 1.2 }),
  hit:          once(100211, ON_BODY,   340,  { draw: 'hit' }),
  hitIce:       once(100212, ON_BODY,   340,  { draw: 'hit', color: 0x58b8ff }),
  hitMagic:     once(100213, ON_BODY,   340,  { draw: 'hit', color: 0xc07aff }),
  hitNature:    once(100214, ON_BODY,   340,  { draw: 'hit', color: 0x7ad84a }),
  hitHoly:      once(100215, ON_BODY,   340,  { draw: 'hit', color: 0xffe07a }),
  slam:         once(100221, AT_FEET,   600,  { draw: 'slam' }, { draw: 'dust', size: 1.4 }),
  slamIce:      once(100222, AT_FEET,   700,  { draw: 'slam', color: 0x6ac0ff }, { draw: 'frost' }),
  meteor:       once(100223, AT_FEET,   900,  { draw: 'slam', color: 0xff7a2a, size: 1.4 }, { draw: 'burn', at: 150 }, { draw: 'dust', at: 60, size: 1.6 }),
  thunder:      once(100224, AT_FEET,   500,  { draw: 'lightning' }, { draw: 'hit', color: 0x9ac8ff, at: 80 }),
  thunderGold:  once(100225, AT_FEET,   500,  { draw: 'lightning', color: 0xffe05a }, { draw: 'slam', color: 0xffe05a, at: 80 }),
  dust:         once(100226, AT_FEET,   450,  { draw: 'dust' }),
  // signs over the one who acts
  heal:         once(100231, AT_FEET,   1100, { draw: 'heal' }),
  healGold:     once(100232, AT_FEET,   1100, { draw: 'heal', color: 0xffe07a }),
  powerUp:      once(100233, AT_FEET,   1400, { draw: 'levelUp' }),
  powerUpBlue:  once(100234, AT_FEET,   1400, { draw: 'levelUp', color: 0x5ab8ff }),
  charge:       once(100235, AT_FEET,   700,  { draw: 'aura', color: 0xff8a3a }),
  chargeMagic:  once(100236, AT_FEET,   700,  { draw: 'aura', color: 0xa87aff }),
  // while a buff lasts
  auraAttack:   loop(100241, ON_FIGURE, 1600, { draw: 'aura', color: 0xff7a3a }),
  auraDefence:  loop(100242, ON_FIGURE, 1600, { draw: 'aura', color: 0x5ab0ff }),
  auraSpeed:    loop(100243, ON_FIGURE, 1600, { draw: 'aura', color: 0x7ae08a }),
  auraHoly:     loop(100244, ON_FIGURE, 1600, { draw: 'aura', color: 0xffe07a }),
  auraDark:     loop(100245, ON_FIGURE, 1600, { draw: 'aura', color: 0x8a5ac8 }),
  shield:       loop(100246, ON_FIGURE, 1600, { draw: 'shield' }),
  shieldGold:   loop(100247, ON_FIGURE, 1600, { draw: 'shield', color: 0xffd85a }),
  stun:         loop(100248, ON_FIGURE, 1600, { draw: 'stun' }),
  frozen:       loop(100249, ON_FIGURE, 1600, { draw: 'frost' }),
  poison:       loop(100250, ON_FIGURE, 1600, { draw: 'poison' }),
  burning:      loop(100251, ON_FIGURE, 1600, { draw: 'burn', size: 0.7 }),
  // on the ground
  fireField:    loop(100261, AT_FEET,   1600, { draw: 'burn', size: 1.5 }),
  iceField:     loop(100262, AT_FEET,   1600, { draw: 'frost', size: 1.5 }),
  poisonField:  loop(100263, AT_FEET,   1600, { draw: 'poison', size: 1.5 }),
  totem:        loop(100264, AT_FEET,   1600, { draw: 'aura', color: 0x6dff8a, size: 1.4 }),
  // bullets
  fireball:     bullet(100271, 12, { draw: 'fireball' }),
  ice:          bullet(100272, 12, { draw: 'ice' }),
  arrow:        bullet(100273, 16, { draw: 'arrow' }),
  star:         bullet(100274, 11, { draw: 'star' }),
  arcane:       bullet(100275, 12, { draw: 'fireball', color: 0xa86aff }),
  leaf:         bullet(100276, 12, { draw: 'star', color: 0x7ad84a }),
  light:        bullet(101301, 12, { draw: 'star', color: 0xffe8a0 }),
  // an elf shows itself and the name of its skill
  elfSkill:     { figure: 100281, parentType: 4, bone: '', length: 1500, cutIn: true, parts: [{ draw: 'wind', y: 2.5 }] },
  // that the code knows by number
  coins:        once(5001,   AT_FEET,   900,  { draw: 'coins' }),
  shadow:       loop(5004,   AT_FEET,   1000, { draw: 'shadow' }),
  appear:       once(100121, AT_FEET,   1400, { draw: 'levelUp' }),
  vanish:       once(100122, AT_FEET,   450,  { draw: 'dust', color: 0xb8a0e0 }),
  revive:       once(100102, AT_FEET,   1400, { draw: 'levelUp', color: 0xfff0b0 }, { draw: 'heal', color: 0xfff0b0 }),
  entrance:     once(310101, AT_FEET,   1600, { draw: 'levelUp', size: 1.3 }, { draw: 'slam', at: 250 }),
  podium:       loop(500003, AT_FEET,   1600, { draw: 'aura', color: 0xffc83a }),
  wind:         loop(400001, { parentType: 4, bone: '' }, 1600, { draw: 'wind' }),
} as const satisfies Record<string, Effect>

export type EffectName = keyof typeof EFFECTS

export const effectPath = (figure: number): string => `resources/res/effect/${figure}.json`
