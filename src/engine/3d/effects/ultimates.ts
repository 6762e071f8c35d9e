import { arch, type Brush, chance, clamp, easeOut, ROUND } from './brush'

/** The large parts of ultimates, drawn from their age in seconds. */

/** Power gathers in a figure: a wide circle at its feet, and light that rushes in from all sides. */
export function surge(b: Brush, color: number): void {
  const t = b.seconds
  const u = t / 0.9
  if (u >= 1) return
  const strength = clamp(u * 8) * clamp((1 - u) * 3)
  const wide = 2 + 2.4 * easeOut(clamp(u * 2.5))
  b.ground('disc', 0, 0, wide * 1.25, wide * 1.25, 0, 0x1c1438, 0.4 * strength, 0)
  b.ground('glow', 0, 0, wide * 1.1, wide * 1.1, 0, color, 0.4 * strength, 1)
  b.ground('circle', 0, 0, wide, wide, t * 2.5, color, strength, 0.35)
  b.ground('swirl', 0, 0, wide * 0.7, wide * 0.7, -t * 7, color, 0.7 * strength, 0.5)
  const gathered = t / 0.45
  if (gathered >= 1) return
  const ring = 5 * (1 - easeOut(gathered)) + 1
  b.air('ring', 0, 0.9, ring, ring, 0, color, 0.8 * arch(gathered), 0.5)
  for (let i = 0; i < 16; i++) {
    const angle = (i / 16) * ROUND + chance(i) * 0.3
    const far = 0.7 + (1.4 + 1.2 * chance(i, 2)) * (1 - gathered)
    b.air('streak', Math.cos(angle) * far, 0.9 + Math.sin(angle) * far, 1.3, 0.24, angle, color, arch(gathered), 0.4)
  }
}

/** Blades of light circle a spinning figure. */
export function whirl(b: Brush, color: number): void {
  const t = b.seconds
  const u = t / 0.55
  if (u >= 1) return
  const strength = Math.sqrt(arch(u))
  const wide = 3.2 + 1.6 * easeOut(u)
  for (let i = 0; i < 3; i++) b.ground('crescent', 0, -0.9, wide, wide, -t * 16 + (i * ROUND) / 3, color, strength, 0.35)
  for (let i = 0; i < 12; i++) {
    const angle = t * 13 + (i / 12) * ROUND
    const y = 0.5 + chance(i) * 0.9 - Math.sin(angle) * wide * 0.14
    if (Math.sin(angle) > -0.4)
      b.air('streak', Math.cos(angle) * wide * 0.42, y, 1.3, 0.2, Math.cos(angle) * 0.6, color, strength, 0.45)
  }
}

/** Streaks of light fall over one half of the field. */
export function downpour(b: Brush, color: number): void {
  const t = b.seconds
  for (let i = 0; i < 26; i++) {
    const fallen = (t - chance(i) * 0.9) / 0.4
    if (fallen <= 0 || fallen >= 1.4) continue
    const x = (chance(i, 2) - 0.5) * 4
    const z = (chance(i, 3) - 0.5) * 6
    const left = 1 - fallen
    if (left > 0) b.air('streak', x - left * 2.6, left * 7 - z * 0.42 + 0.6, 2.4, 0.6, -1.215, color, clamp(fallen * 4), 0.4)
    else b.ground('ring', x, z, 0.5 - left * 3.5, 0.5 - left * 3.5, 0, color, 1 + left * 2.5, 0.5)
  }
}
