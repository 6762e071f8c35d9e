import { flashRow } from '#ui/effects/flashRow'
import type { TUINode } from '#ui/kit/tuiNode'

const TILES = 6
const Color = { gain: '#8bdd33', plain: '#fff4cb' } as const

export interface PropertyTile {
  name: string
  value: string
  /** The increase from the next step. Without it only the value is shown. */
  gain?: string
}

/** The six `propertyTile`s of a layer. */
export class PropertyTiles {
  constructor(
    private readonly layer: TUINode,
    private readonly groundName: string,
  ) {}

  /** Tiles without an entry are hidden. */
  show(entries: readonly PropertyTile[]): void {
    for (let n = 1; n <= TILES; n++) {
      const entry = entries[n - 1]
      this.part(n, '').setVisible(!!entry)
      if (entry) this.draw(n, entry)
    }
  }

  /** A tile or a node in it. Their names end with the number of the tile, which a type can't follow. */
  private part<Type extends string = ''>(n: number, name: string, type?: Type) {
    return this.layer.findChild(name ? `tile${n}/${name}${n}` : `tile${n}`, type)!
  }

  private draw(n: number, { name, value, gain }: PropertyTile): void {
    const label = (name: 'propName' | 'propValue' | 'addProp') => this.part(n, name, 'Label')
    label('propName').setString(name)
    label('propValue').setString(value)
    label('propValue').setVisible(!!gain)
    label('addProp').setString(gain ? `+${gain}` : value)
    label('addProp').setColor(gain ? Color.gain : Color.plain)
    label('addProp').setAlign(gain ? 'right' : 'center')
  }

  /** `index` counts from 0. */
  flash(index: number): void {
    const n = index + 1
    flashRow(this.part(n, this.groundName), 150, 20, 0.5)
  }
}
