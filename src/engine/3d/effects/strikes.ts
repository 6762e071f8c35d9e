import { type Brush, chance, clamp, easeOut, ROUND } from './brush'

/** Short effects of a blow, drawn from their age in seconds. */

export function hit(b: Brush, color: number): void {
  const u = b.seconds / 0.34
  if (u >= 1) return
  const spread = easeOut(u)
  b.air('burst', 0, 0, 0.6 + 1.1 * spread, 0.6 + 1.1 * spread, 0.3, color, 1 - u * u, 0.15)
  b.air('glow', 0, 0, 2.4 * (1 - u * 0.4), 2.4 * (1 - u * 0.4), 0, color, 0.35 * (1 - u), 0.8)
  b.air('ring', 0, 0, 0.4 + 2.2 * spread, 0.4 + 2.2 * spread, 0, color, 0.9 * (1 - u), 0.7)
  for (let i = 0; i < 12; i++) {
    const angle = (i / 12) * ROUND + chance(i) * 0.5
    const far = 0.25 + (0.8 + 0.7 * chance(i, 2)) * spread
    const length = 0.55 * (1 - u) + 0.08
    const tint = i % 3 ? 0xffd45a : color
    b.air('streak', Math.cos(angle) * far, Math.sin(angle) * far, length, length * 0.32, angle, tint, 1 - u * u, 0.5)
  }
  for (let i = 0; i < 6; i++) {
    const angle = chance(i, 5) * ROUND
    const far = 1.1 * spread * (0.5 + chance(i, 6))
    const size = 0.34 * (1 - u)
    b.air('sparkle', Math.cos(angle) * far, Math.sin(angle) * far - u * u * 0.5, size, size, angle, 0xffe680, 1, 0.6)
  }
}

export function slash(b: Brush, color: number): void {
  const u = b.seconds / 0.24
  if (u >= 1) return
  const turn = -0.5 + (1.2 - 2 * easeOut(u)) * 0.6
  const wide = 2.1 * (0.8 + 0.3 * u)
  b.air('crescent', 0, 0, wide, 2.1 * (1 - 0.1 * u), turn, color, 1 - u * u, 0.45)
  b.air('crescent', 0, 0, wide * 0.86, 2.1 * 0.8, turn + 0.28, color, 0.5 * (1 - u), 0.8)
}

export function dust(b: Brush, color: number): void {
  puffs(b, color, 6, 1)
}

function puffs(b: Brush, color: number, count: number, size: number): void {
  const u = b.seconds / 0.5
  if (u >= 1) return
  for (let i = 0; i < count; i++) {
    const angle = (i / count) * ROUND + chance(i)
    const far = size * (0.3 + 0.6 * easeOut(u))
    const wide = size * (0.34 + 0.3 * u) * (1 - u * 0.4)
    const x = Math.cos(angle) * far
    const y = 0.08 + 0.25 * u * size - Math.sin(angle) * far * 0.17
    b.air('puff', x, y, wide, wide, angle, color, 0.75 * (1 - u), 0)
  }
}

export function slam(b: Brush, color: number): void {
  const u = b.seconds / 0.6
  if (u >= 1) return
  const spread = easeOut(u)
  b.ground('scorch', 0, 0, 3.4, 3.4, 1, 0x2a1420, 0.8 * (1 - u * u), 0)
  b.ground('ring', 0, 0, 1 + 3.8 * spread, 1 + 3.8 * spread, 0, 0xffd890, 1 - u, 0.5)
  b.ground('glow', 0, 0, 3.8, 3.8, 0, color, 0.45 * (1 - u), 1)
  puffs(b, 0xd8c49a, 11, 1.45)
  for (let i = 0; i < 10; i++) {
    const angle = (i / 9 - 0.5) * 2.6 + chance(i, 4) * 0.5
    const far = spread * (0.55 + 0.75 * chance(i, 6))
    const size = 0.17 + 0.16 * chance(i)
    const y = 0.2 + Math.cos(angle) * 2.6 * far * (1 - far * 0.6)
    b.air('stone', Math.sin(angle) * 1.9 * far, y, size, size, u * 9 + i, 0xffffff, 1 - u * u * u, 0)
  }
}

/** Strikes down from above and flickers while its light fades on the ground. */
export function lightning(b: Brush, color: number): void {
  const t = b.seconds
  const u = t / 0.5
  if (u >= 1) return
  const flicker = u < 0.55 ? [1, 0.35, 0.95, 0.5, 0.8][Math.floor(t * 30) % 5] : (1 - u) * 1.4
  b.ground('glow', 0, 0, 3.4, 3.4, 0, color, 0.9 * (1 - u), 1)
  b.ground('ring', 0, 0, 0.6 + 2.6 * easeOut(u), 0.6 + 2.6 * easeOut(u), 0, color, 1 - u, 0.6)
  const lean = chance(Math.floor(t * 20)) * 0.24 - 0.12
  b.air('bolt', lean * 2, 2.1, 1.5, 4.4, lean, color, flicker, 0.35)
  b.air('bolt', -lean * 3, 2, 0.9, 4, -lean * 1.5, color, flicker * 0.6, 0.8)
  b.air('glow', 0, 0.4, 2.2, 2.2, 0, color, flicker, 0.8)
  for (let i = 0; i < 9; i++) {
    const angle = (i / 9) * Math.PI + chance(i, 3) * 0.3
    const far = 0.3 + 1.5 * easeOut(u) * (0.5 + chance(i, 4))
    const length = 0.6 * (1 - u)
    b.air('streak', Math.cos(angle) * far, 0.2 + Math.sin(angle) * far * 0.7, length, 0.16, angle, color, 1 - u, 0.6)
  }
}

/** Coins are thrown up, spin, bounce and lie twinkling. */
export function coins(b: Brush): void {
  const t = b.seconds
  const count = 7
  for (let i = 0; i < count; i++) {
    const since = t - i * 0.03
    if (since < 0) continue
    const side = (i / (count - 1) - 0.5) * 1.5
    const x = side * Math.min(since, 0.62) * (1.1 + chance(i) * 1.2)
    const z = chance(i, 3) * 0.6
    let y = 0.5 + 3.4 * since - 5.6 * since * since
    if (y < 0.17) y = 0.17 + Math.abs(Math.sin((since - 0.6) * 9)) * 0.14 * Math.exp(-(since - 0.6) * 5)
    const face = Math.abs(Math.cos(since * 13 + i * 1.7))
    const wide = 0.36 * (face > 0.5 ? face : 0.9)
    b.ground('disc', x, z, 0.36, 0.36, 0, 0x1c1438, 0.5, 0)
    b.air(face > 0.5 ? 'coin' : 'coinEdge', x, y - z * 0.42, wide, 0.36, y > 0.2 ? 0.2 * Math.sin(i) : 0, 0xffffff, 1, 0)
    if (i % 2 === 0) {
      b.air('sparkle', x - 0.1, y + 0.14 - z * 0.42, 0.26, 0.26, 0, 0xffffd0, clamp(0.6 + 0.4 * Math.sin(t * 12 + i)), 0.7)
    }
  }
}
