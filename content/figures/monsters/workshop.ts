import { drawFace, type Face } from '../hero/face'
import type { AnyColour } from '../sculpt/colour'
import { Drawing } from '../sculpt/drawing'
import type { Layer } from '../sculpt/mesh'
import { type PlateOptions, Plates } from '../sculpt/plates'
import { Sculpt, type SculptOptions } from '../sculpt/sculpt'

/** Collects the layers of one monster while it is being shaped. */
export class Workshop {
  readonly layers: Layer[] = []

  sculpt(o: SculptOptions = {}): Sculpt {
    return this.keep(new Sculpt({ cell: 0.032, melt: 0.05, triangles: 900, ...o }))
  }

  plates(o?: PlateOptions): Plates {
    return this.keep(new Plates(o))
  }

  drawing(ground: Sculpt): Drawing {
    return this.keep(new Drawing(ground))
  }

  /** The same eyes as heroes: they make monsters likeable. */
  face(head: Sculpt, face: Omit<Face, 'skin'> & { skin: AnyColour }): void {
    this.layers.push(...drawFace(head, { blush: 'none', ...face }))
  }

  private keep<T extends Layer>(layer: T): T {
    this.layers.push(layer)
    return layer
  }
}
