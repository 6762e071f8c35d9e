import { managerHub } from '#hubs'
import type { EffectObj2D } from '../effects/effectObj2D'
import type { TUINode } from '../kit/tuiNode'

const CENTRE = { x: 73, y: 71 }

/** The effect that plays over a cell's picture, but not over its count, level and stars. */
export class CellEffect {
  private isShown = false
  id = 0
  private scale = { x: 1, y: 1 }
  private effect: EffectObj2D | null = null

  constructor(
    private readonly cell: TUINode,
    /** The lowest of the nodes that stay readable. */
    private readonly lowestBadge: string,
  ) {}

  set(flag: boolean, id: number, scaleX: number, scaleY: number): void {
    const changed = id !== this.id
    this.isShown = flag
    this.id = id
    this.scale = { x: scaleX, y: scaleY }
    if (!this.cell.component) return
    if (changed || this.effect?.destroyed) this.end()
    if (this.effect) this.effect.visible = flag
    else if (flag && id > 0) this.begin(this.cell)
  }

  /** Plays the effect again over the picture that the cell shows now. */
  replay(): void {
    if (this.isShown) this.set(true, this.id, this.scale.x, this.scale.y)
  }

  private begin({ component }: TUINode): void {
    const effect = managerHub.effectManager.createUIEffect(this.id)
    if (!effect) return
    const badge = component!.children.findIndex(({ name }) => name === this.lowestBadge)
    effect.setParent(component!, badge < 0 ? undefined : badge)
    effect.play()
    effect.setPosition(CENTRE.x, CENTRE.y)
    effect.setScale(this.scale.x, this.scale.y)
    this.effect = effect
  }

  private end(): void {
    this.effect?.dispose()
    this.effect = null
  }

  clear(): void {
    this.end()
    this.isShown = false
    this.id = 0
  }
}
