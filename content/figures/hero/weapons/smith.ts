import { type Build, gripOf } from '../../rig/skeleton'
import { type AnyColour, MATERIAL, rising } from '../../sculpt/colour'
import type { Vec3 } from '../../sculpt/math'
import type { Layer } from '../../sculpt/mesh'
import { type PlateOptions, Plates } from '../../sculpt/plates'
import { Sculpt, type SculptOptions } from '../../sculpt/sculpt'
import { cone } from '../../sculpt/solids'
import type { HeroLook } from '../look'

export const STEEL = 0xa9bdd8
export const BRIGHT_STEEL = 0xdfeaff

/** Makes the weapons of one hand. They are drawn upright around their grip. */
export class Smith {
  readonly bone: string
  readonly trim: AnyColour
  private readonly grip: Vec3

  constructor(
    readonly look: Pick<HeroLook, 'trim' | 'gem' | 'blade' | 'main' | 'emblem'>,
    private readonly layers: Layer[],
    build: Build,
    hand: 'L' | 'R',
    readonly size: number,
  ) {
    this.bone = `weapon${hand}`
    this.trim = look.trim ?? MATERIAL.gold
    this.grip = gripOf(build, hand === 'L' ? 1 : -1)
  }

  /** Turns a point of the drawing into one of the figure. */
  at = (x: number, y: number, z = 0): Vec3 => [
    this.grip[0] + x * this.size,
    this.grip[1] + y * this.size,
    this.grip[2] + z * this.size,
  ]

  /** The same for flat things: their broad side turns towards the viewer. */
  flat = ([x, y, z]: Vec3): Vec3 => this.at(x * 0.77 - z * 0.64, y, x * 0.64 + z * 0.77)

  /** How high a place of the figure lies above the grip. */
  height = (y: number) => (y - this.grip[1]) / this.size

  sculpt(o: SculptOptions = {}): Sculpt {
    const free = { trim: false, covers: false }
    const sculpt = new Sculpt({ cell: 0.024, melt: 0.02, triangles: 500, ...free, ...o })
    this.layers.push(sculpt)
    return sculpt
  }

  plates(o: PlateOptions = { gloss: 1 }): Plates {
    const plates = new Plates(o)
    this.layers.push(plates)
    return plates
  }
}

export const shaft = (s: Smith, below: number, above: number, radius: number) =>
  s.sculpt({ gloss: 0.2 }).add(cone(s.at(0, below), s.at(0, above), radius, radius), rising(MATERIAL.wood, 0.2, 1.2, 0.7), s.bone)
