import { arch, type Brush, chance, clamp, easeOut, ROUND } from './brush'

/** What stands or rises around a figure whose feet are at the effect's place. */

/** A soft shadow under a figure. */
export function shadow(b: Brush, color: number): void {
  b.ground('disc', 0, 0, 1.15, 1.05, 0, color, 0.86, 0)
}

export function heal(b: Brush, color: number): void {
  const t = b.seconds
  const u = t / 1.1
  if (u >= 1) return
  b.ground('circle', 0, 0, 2.1, 2.1, t * 1.5, color, 0.8 * Math.sqrt(arch(u)), 0.5)
  b.ground('glow', 0, 0, 2.6, 2.6, 0, color, 0.3 * (1 - u), 1)
  b.air('column', 0, 1, 1.5, 2.6, 0, color, 0.2 * arch(u), 0.9)
  for (let i = 0; i < 11; i++) {
    const up = (u * 1.5 + chance(i)) % 1
    const size = 0.44 * arch(up) * (0.6 + 0.6 * chance(i, 4))
    const x = Math.cos(chance(i, 2) * ROUND) * 0.75
    if (i % 3) b.air('plus', x, 0.1 + up * 2, size, size, 0, 0x1fb850, 1, 0)
    else b.air('sparkle', x, 0.1 + up * 2, size, size, 0, 0x9fff90, 1, 0.6)
  }
}

/** A glow at the feet of a figure. It leaves the figure clear, since a whole team wears several of these for a long time. */
export function aura(b: Brush, color: number): void {
  const t = b.seconds
  const closing = (t * 0.9) % 1
  b.ground('circle', 0, 0, 1.8, 1.8, -t, color, 0.6, 0.2)
  b.ground('ring', 0, 0, 2.1 - 1.1 * closing, 2.1 - 1.1 * closing, 0, color, 0.45 * arch(closing), 0.3)
  for (let i = 0; i < 6; i++) {
    const up = (t * 0.8 + chance(i, color % 97)) % 1
    const x = Math.cos(i * 2.4 + color) * 0.68
    const strength = arch(up)
    if (i % 3) b.air('streak', x, 0.1 + up * 1.1, 0.55 * strength, 0.14, Math.PI / 2, color, 0.8 * strength, 0.3)
    else b.air('sparkle', x, 0.1 + up * 1.3, 0.3 * strength, 0.3 * strength, 0, color, strength, 0.3)
  }
}

export function levelUp(b: Brush, color: number): void {
  const t = b.seconds
  const u = t / 1.4
  if (u >= 1) return
  const strength = Math.sqrt(arch(u * 1.2))
  b.ground('circle', 0, 0, 2.8, 2.8, t * 2, color, strength, 0.4)
  b.ground('ring', 0, 0, 3.4 * easeOut(u), 3.4 * easeOut(u), 0, 0xffe27a, 1 - u, 0.7)
  b.air('column', 0, 1.75, 1.7, 4.4, 0, color, 0.36 * strength, 0.85)
  b.air('column', 0, 1.75, 0.8, 4.6, 0, 0xfff0a0, 0.2 * strength, 1)
  for (let i = 0; i < 20; i++) {
    const up = (t * 1.1 + chance(i)) % 1
    const size = 0.32 * arch(up)
    const x = Math.cos(i * 2.4 + t * 3) * 0.8
    b.air(i % 4 ? 'sparkle' : 'star', x, up * 3.2, size, size, up * 4, 0xffd84a, 1, i % 4 ? 0.6 : 0)
  }
}

export function burn(b: Brush, color: number): void {
  const t = b.seconds
  b.ground('scorch', 0, 0, 2.5, 2.5, 0.4, 0x2a0c14, 0.75, 0)
  b.ground('glow', 0, 0, 3.4, 3.4, 0, color, 0.5, 1)
  // From the farthest row to the nearest, so that near flames cover far ones.
  for (let i = 0; i < 15; i++) {
    const z = (i / 14) * 1.7 - 0.85
    // The flames stand around the burning figure, rather than over its legs.
    const x = (i % 2 ? 1 : -1) * (0.55 + 0.45 * chance(i)) * Math.sqrt(1 - z * z)
    const portion = (t * 1.8 + chance(i, 4)) % 1
    const size = (0.52 + 0.4 * chance(i, 5)) * (0.65 + 0.45 * arch(portion))
    const height = size * (1.15 + 0.25 * Math.sin(t * 20 + i))
    const lean = 0.12 * Math.sin(t * 9 + i)
    const ground = -z * 0.42
    b.air('flame', x, ground + height * 0.42, size * 1.05, height, lean, i % 3 ? color : 0xf03412, 0.97, 0.1)
    b.air('flame', x, ground + height * 0.3, size * 0.62, height * 0.66, lean, 0xffb420, 0.95, 0.25)
  }
  for (let i = 0; i < 12; i++) {
    const up = (t * 0.8 + chance(i, 7)) % 1
    const size = 0.13 * (1 - up)
    const x = (chance(i, 8) - 0.5) * 2 + 0.15 * Math.sin(up * 9 + i)
    b.air('glow', x, 0.3 + up * 1.7, size, size, 0, 0xffb040, 1 - up, 0.8)
  }
}

/** A dome that shimmers, with sparks running up its rim. */
export function shield(b: Brush, color: number): void {
  const t = b.seconds
  const pulse = 0.5 + 0.5 * Math.sin(t * 4)
  b.air('dome', 0, 1.02, 2.2, 2.5, 0, color, 0.26 + 0.08 * pulse, 0.2)
  for (let i = 0; i < 2; i++) {
    const up = (t * 0.5 + i / 2) % 1
    const side = i % 2 ? 1 : -1
    const size = 0.28 * arch(up)
    b.air('sparkle', side * 1.08 * Math.cos(up * 1.4), 0.3 + 1.9 * Math.sin(up * 1.4), size, size, t * 2, 0xffffff, 1, 0.7)
  }
}

/** Stars and a ring going round above the head. */
export function stun(b: Brush, color: number): void {
  const t = b.seconds
  b.air('ring', 0, 2.25, 1.15, 0.42, 0, color, 0.55, 0.4)
  for (let i = 0; i < 4; i++) {
    const angle = t * 4.2 + (i / 4) * ROUND
    const size = 0.3 - 0.08 * Math.sin(angle)
    b.air('star', Math.cos(angle) * 0.56, 2.25 - Math.sin(angle) * 0.18, size, size, t * 3 + i, color, 1, 0)
  }
}

export function poison(b: Brush, color: number): void {
  const t = b.seconds
  b.ground('glow', 0, 0, 2.5, 2.5, 0, color, 0.6, 0.7)
  for (let i = 0; i < 5; i++) {
    const up = (t * 0.5 + i / 5) % 1
    const size = 0.5 + 0.4 * up
    b.air('puff', (chance(i, 2) - 0.5) * 1.1, 0.2 + up * 1.3, size, size, up * 2 + i, color, 0.4 * arch(up), 0)
  }
  for (let i = 0; i < 9; i++) {
    const up = (t * 0.7 + chance(i)) % 1
    const size = (0.14 + 0.2 * chance(i, 3)) * clamp(up * 5) * (up > 0.94 ? 1.4 : 1)
    const x = (chance(i, 4) - 0.5) * 1.4 + Math.sin(t * 3 + i) * 0.06
    b.air('bubble', x, 0.1 + up * 1.9, size, size, 0, i % 3 ? color : 0xd8ff7a, 1 - up * up, 0.1)
  }
}

export function frost(b: Brush, color: number): void {
  const t = b.seconds
  b.ground('glow', 0, 0, 2.9, 2.9, 0, color, 0.7, 0.8)
  b.ground('circle', 0, 0, 2.2, 2.2, t * 0.4, 0xcff2ff, 0.5, 0.4)
  const grown = easeOut(clamp(t / 0.25))
  for (let i = 0; i < 7; i++) {
    const side = (i / 6) * 2 - 1
    const height = (0.62 + 0.36 * chance(i, 2)) * grown
    b.air('shard', side * 0.82, height * 0.4 - (i % 2) * 0.12, 0.3, height, -side * 0.5, i % 2 ? 0x6fd0ff : color, 0.95, 0)
  }
  for (let i = 0; i < 8; i++) {
    const down = (t * 0.45 + chance(i, 5)) % 1
    const size = 0.3 * arch(down)
    const x = (chance(i, 6) - 0.5) * 1.8 + Math.sin(t * 2 + i) * 0.1
    b.air('snowflake', x, 2.3 - down * 2, size, size, t + i, 0xe8faff, 1, 0.4)
  }
}

/** Streaks and leaves that pass over the whole scene while the ground scrolls by. */
export function wind(b: Brush, color: number): void {
  const t = b.seconds
  for (let i = 0; i < 14; i++) {
    const across = (t * (0.75 + 0.5 * chance(i)) + chance(i, 2)) % 1
    const length = 1.1 + 1.3 * chance(i, 3)
    b.air('streak', 6 - across * 12, chance(i, 4) * 8.5 - 3.4, length, 0.06, 0, color, 0.3 * arch(across), 0.5)
  }
  for (let i = 0; i < 5; i++) {
    const across = (t * (0.5 + 0.3 * chance(i, 5)) + chance(i, 6)) % 1
    const y = chance(i, 7) * 7 - 2.8 + Math.sin(across * 9 + i) * 0.35
    b.air('leaf', 5.5 - across * 11, y, 0.3, 0.3, across * 14 + i, i % 2 ? 0x9fd060 : 0xe8c860, 0.9, 0)
  }
}
