import type { EffectSprite } from '../../formats'

/** `add` 1 adds light, 0 covers; `turn` in radians. Painted sprites take white for their own colours. */
type Draw = (
  sprite: EffectSprite,
  x: number,
  y: number,
  width: number,
  height: number,
  turn: number,
  color: number,
  alpha: number,
  add: number,
) => void

/**
 * Draws the sprites of one effect, as seen by the viewer: x to the right, y upwards from the effect's place, in units.
 * The effect's own scale, mirroring and flight direction are applied behind it.
 */
export interface Brush {
  /** The age of what is drawn. As an argument it would be allocated for each effect of each frame. */
  readonly seconds: number
  /** In front of the figures. */
  air: Draw
  /** Lying on the ground, behind the figures; y towards the viewer. */
  ground: Draw
}

/** A number in [0, 1) that looks random, but is always the same for the same arguments. */
export function chance(i: number, salt = 0): number {
  const x = Math.sin(i * 127.1 + salt * 311.7) * 43758.5453
  return x - Math.floor(x)
}

export const ROUND = Math.PI * 2
export const easeOut = (portion: number) => 1 - (1 - portion) ** 3
export const clamp = (value: number) => Math.max(0, Math.min(1, value))
/** Rises from 0 to 1 and falls back within a portion of 0 to 1. */
export const arch = (portion: number) => Math.sin(clamp(portion) * Math.PI)
