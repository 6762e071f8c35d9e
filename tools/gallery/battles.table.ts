import type { EffectPart } from '#engine/formats'

export interface Fighter {
  figure: number
  x: number
  z: number
  /** On the right side, facing left. */
  left?: boolean
  scale?: number
  state: string
  /** Milliseconds since the start of the state. */
  at: number
  /** Share of white, for a hit. */
  flash?: number
  height?: number
  /** Radius of its shadow. */
  shadow?: number
}

interface Blow extends EffectPart {
  x: number
  z: number
  /** Height above the ground. */
  y?: number
  /** Flies to the left. */
  left?: boolean
  /** Direction of the flight in degrees. */
  angle?: number
}

export interface Battle {
  map: string
  fighters: Fighter[]
  /** `at` is the age at which each effect is shown. */
  effects: Blow[]
}

export const BATTLES: Record<string, Battle> = {
  forest: {
    map: 'forest',
    fighters: [
      { figure: 20132, x: -3.4,  z: 0.7, state: 'attack',   at: 460 },
      { figure: 20151, x: -2.25, z: 0.1, state: 'attack',   at: 580 },
      { figure: 20101, x: -0.75, z: 0.9, state: 'attack',   at: 400 },
      { figure: 20141, x: -3.3,  z: 5.1, state: 'skill_02', at: 620 },
      { figure: 20112, x: -2,    z: 5.7, state: 'run',      at: 200 },
      { figure: 20111, x: -0.85, z: 4.6, state: 'stand',    at: 300 },
      { figure: 21001, x: 0.95,  z: 0.9, state: 'stand',    at: 200, left: true, flash: 0.12, shadow: 0.62 },
      { figure: 21006, x: 2,     z: 0.2, state: 'stand',    at: 300, left: true, shadow: 0.42 },
      { figure: 21023, x: 3.1,   z: 1.1, state: 'attack',   at: 200, left: true, scale: 1.2, shadow: 0.7 },
      { figure: 21008, x: 1.7,   z: 5,   state: 'attack',   at: 360, left: true, shadow: 0.7 },
      { figure: 21014, x: 2.75,  z: 5.9, state: 'run',      at: 120, left: true },
      { figure: 21014, x: 3.6,   z: 4.9, state: 'stand',    at: 100, left: true },
    ],
    effects: [
      { draw: 'slash',    x: 0.2,   y: 0.9, z: 1,   at: 70 },
      { draw: 'hit',      x: 0.42,  y: 0.62, z: 1,  at: 100, color: 0xff8a1a, size: 0.72 },
      { draw: 'arrow',    x: 1.3,   y: 1.42, z: 0.1, at: 300, angle: -2 },
      { draw: 'fireball', x: 0.15,  y: 3,   z: 0.3, at: 300, angle: -17 },
      { draw: 'heal',     x: -0.85, z: 4.6, at: 450 },
      { draw: 'coins',    x: 1,     z: 6.7, at: 800 },
      { draw: 'dust',     x: -2.5,  z: 5.7, at: 150, size: 0.7 },
    ],
  },
  castle: {
    map: 'castle',
    fighters: [
      { figure: 20131, x: -3.35, z: 0.6, state: 'attack',   at: 460 },
      { figure: 20161, x: -2.2,  z: 0.1, state: 'attack',   at: 560 },
      { figure: 20122, x: -1.15, z: 1.3, state: 'skill_01', at: 660 },
      { figure: 20146, x: -3.3,  z: 5.4, state: 'win',      at: 300 },
      { figure: 20137, x: -2.05, z: 5,   state: 'skill_01', at: 700 },
      { figure: 20127, x: -0.75, z: 5.7, state: 'attack',   at: 400 },
      { figure: 21016, x: 0.85,  z: 1.2, state: 'die',      at: 160, left: true, flash: 0.18 },
      { figure: 21007, x: 2,     z: 0.3, state: 'attack',   at: 160, left: true, shadow: 0.42 },
      { figure: 21011, x: 3.1,   z: 1.5, state: 'stand',    at: 200, left: true, scale: 1.15, shadow: 0.95 },
      { figure: 21020, x: 0.85,  z: 5.7, state: 'stand',    at: 500, left: true, flash: 0.18, shadow: 0.55 },
      { figure: 21018, x: 2.1,   z: 5,   state: 'attack',   at: 240, left: true },
      { figure: 21021, x: 3.3,   z: 5.6, state: 'run',      at: 200, left: true },
    ],
    effects: [
      { draw: 'slam',    x: 0.45, z: 1.5, at: 100 },
      { draw: 'hit',     x: 0.7,  y: 1,   z: 1.2, at: 80 },
      { draw: 'slash',   x: 0.05, y: 0.9, z: 5.8, at: 70, color: 0xff7a8a, size: 0.86 },
      { draw: 'hit',     x: 0.6,  y: 0.9, z: 5.8, at: 120, color: 0xff5a3a, size: 0.75 },
      { draw: 'ice',     x: 0.35, y: 3.3, z: 0.3, at: 300, angle: -20 },
      { draw: 'star',    x: -0.2, y: 1.55, z: 3.6, at: 400 },
      { draw: 'burn',    x: 2,    z: 6.4, at: 400, size: 0.62 },
      { draw: 'levelUp', x: -3.3, z: 5.4, at: 500 },
    ],
  },
}
