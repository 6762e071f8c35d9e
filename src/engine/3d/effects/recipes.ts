import type { EffectFile, EffectRecipe } from '../../formats'
import * as auras from './auras'
import type { Brush } from './brush'
import * as flights from './flights'
import * as strikes from './strikes'
import * as ultimates from './ultimates'

interface Recipe {
  draw(brush: Brush, color: number): void
  color: number
  /** Whether the effect turns into its direction of flight. All others stay upright. */
  flies?: boolean
  /** Whether this part has no end of its own: it fades in and out with its effect, and a loop never sets it back. */
  steady?: boolean
}

const recipes: Record<EffectRecipe, Recipe> = {
  hit: { draw: strikes.hit, color: 0xff9a2a },
  slash: { draw: strikes.slash, color: 0x8fd8ff, flies: true },
  dust: { draw: strikes.dust, color: 0xd8c49a },
  slam: { draw: strikes.slam, color: 0xffb040 },
  lightning: { draw: strikes.lightning, color: 0x8fb8ff },
  coins: { draw: strikes.coins, color: 0xffffff },
  surge: { draw: ultimates.surge, color: 0xffb020 },
  whirl: { draw: ultimates.whirl, color: 0x8fd8ff },
  downpour: { draw: ultimates.downpour, color: 0xffd040 },
  fireball: { draw: flights.fireball, color: 0xff5a10, flies: true, steady: true },
  orb: { draw: flights.orb, color: 0xa86aff, flies: true, steady: true },
  ice: { draw: flights.ice, color: 0x38a8ff, flies: true, steady: true },
  arrow: { draw: flights.arrow, color: 0xfff0b0, flies: true, steady: true },
  star: { draw: flights.star, color: 0xffc02a, flies: true, steady: true },
  shadow: { draw: auras.shadow, color: 0x1c1438, steady: true },
  heal: { draw: auras.heal, color: 0x6dff8a },
  aura: { draw: auras.aura, color: 0xffb020, steady: true },
  levelUp: { draw: auras.levelUp, color: 0xffd040 },
  burn: { draw: auras.burn, color: 0xff5a10, steady: true },
  shield: { draw: auras.shield, color: 0x6ac8ff, steady: true },
  stun: { draw: auras.stun, color: 0xffd84a, steady: true },
  poison: { draw: auras.poison, color: 0x6fd03a, steady: true },
  frost: { draw: auras.frost, color: 0x38b0f8, steady: true },
  wind: { draw: auras.wind, color: 0xffffff, steady: true },
}

/** The drawing side of a brush, which is also told where the next part of the effect lies. */
export interface Easel extends Brush {
  seconds: number
  place(x: number, y: number, z: number, size: number, flies: boolean, alpha: number): void
}

const FADE = 0.15

/** Draws an effect as it is at an age in milliseconds. */
export function drawEffect(file: EffectFile, age: number, easel: Easel): void {
  for (const part of file.parts) {
    const recipe = recipes[part.draw]
    const start = part.at ?? 0
    const began = age - start
    if (began < 0) continue
    const goesOn = recipe.steady && file.loop
    const seconds = (file.loop && !recipe.steady ? (age % file.length) - start : began) / 1000
    if (seconds < 0) continue
    const left = goesOn ? FADE : (file.length - age) / 1000
    // Flying parts don't fade in: they leave their shooter at full strength.
    const alpha = recipe.steady && !recipe.flies ? Math.min(1, seconds / FADE, left / FADE) : 1
    easel.place(part.x ?? 0, part.y ?? 0, part.z ?? 0, part.size ?? 1, recipe.flies ?? false, alpha)
    easel.seconds = seconds
    recipe.draw(easel, part.color ?? recipe.color)
  }
}
