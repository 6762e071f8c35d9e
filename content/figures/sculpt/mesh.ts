import type { Colour } from './colour'
import type { Vec3 } from './math'

/** Shares of the bones that a vertex follows, by name; they need not add up to 1. */
export type Weights = Record<string, number>
export type Follow = string | ((x: number, y: number, z: number) => Weights)

export interface Vertex {
  position: Vec3
  normal: Vec3
  colour: Colour
  weights: Weights
  /** 0 cloth, about .5 hair, .9 metal, 1 wet. */
  gloss: number
  /** 1 = shown in its own colour, without light and shade. */
  glow: number
  /** Width of the dark line around it; 0 = none. */
  line: number
}

export interface Mesh {
  vertices: Vertex[]
  /** Three vertices a triangle, counter-clockwise from outside. */
  triangles: number[]
}

/** How much work a figure deserves: battles show it at a tenth of the screen's height, panels at half of it. */
export interface Detail {
  /** Triangles as a share of the layers' own targets. */
  triangles: number
  /** Size of the sampling grid's cells as a share of the layers' own. */
  cell: number
}

export const BATTLE: Detail = { triangles: 0.5, cell: 1 }
export const CLOSE: Detail = { triangles: 1.5, cell: 0.8 }
/** Recognisable, and made in a third of the time: for automatic tests. */
export const ROUGH: Detail = { triangles: 0.4, cell: 1.8 }

/** A part of a figure with one kind of surface. */
export interface Layer {
  mesh(detail: Detail): Mesh
  /** How strongly other layers darken this one where they touch it. */
  readonly contact: number
  /** Triangles deep inside other layers are dropped. */
  readonly trim: boolean
}

export const weightsAt = (follow: Follow, x: number, y: number, z: number): Weights =>
  typeof follow === 'string' ? { [follow]: 1 } : follow(x, y, z)

/** The bone with the largest share, and that share. */
export function leader(weights: Weights): [bone: string, share: number] {
  let bone = ''
  let most = -1
  let sum = 0
  for (const name in weights) {
    sum += weights[name]
    if (weights[name] > most) {
      most = weights[name]
      bone = name
    }
  }
  return [bone, most / sum]
}
