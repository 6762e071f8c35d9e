import { bake, bakeMotion, type Clip, type Motion } from './rig/bake'
import type { ClipSet } from './rig/pose'
import type { Rig } from './rig/skeleton'
import { assemble } from './sculpt/assemble'
import type { Detail, Layer, Mesh } from './sculpt/mesh'

/** A figure as its sculptor leaves it: shapes, bones and movements. */
export interface Model {
  rig: Rig
  /** By mesh: the game looks for "body", "weapon" and "ride". */
  layers: { body: Layer[]; weapon?: Layer[]; ride?: Layer[] }
  clips: ClipSet | Motion[]
  /** Darkens towards the ground; not for things that hang in the air. */
  grounded?: boolean
}

export interface Figure {
  rig: Rig
  meshes: { name: string; mesh: Mesh }[]
  clips: Clip[]
}

export function finish({ rig, layers, clips, grounded = true }: Model, detail: Detail): Figure {
  return {
    rig,
    meshes: Object.entries(layers)
      .filter(([, parts]) => parts.length > 0)
      .map(([name, parts]) => ({ name, mesh: assemble(parts, detail, grounded && name === 'body') })),
    clips: Array.isArray(clips)
      ? clips.map(motion => bakeMotion(rig, motion))
      : clips.clips.map(plan => bake(rig, plan, clips.standing)),
  }
}
