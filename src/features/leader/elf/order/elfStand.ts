import type { Node2D, Point } from '#engine'
import type { DragPlace } from '#features/heroes/lineUp/placeDrag'
import { configHub } from '#hubs'
import { FigureSlot } from '#scene/models/figureSlot'
import type { UIModel } from '#scene/models/uiModel'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUINode } from '#ui/kit/tuiNode'
import type { elfStand, MadeBy } from '#view'
import { ARRIVAL_EFFECT } from '../elfDrawing'

export const POSITIONS = [1, 2, 3, 4, 5] as const

/** One position of an elf order, drawn on a view's `elfStand`. */
export class ElfStand implements DragPlace {
  private readonly figure = new FigureSlot({ scale: 0.36, rowScale: true })
  private effect: EffectObj2D | null = null

  /** The figure is a child of `container`; the centre of its picture is at `home`. */
  constructor(
    private readonly node: TUINode<MadeBy<typeof elfStand<''>>>,
    private readonly container: TUINode,
    readonly home: Point,
    onTap: () => void,
  ) {
    node.ui.modelPos.addTouchCallBack(onTap)
  }

  get area(): Node2D {
    return this.node.component!
  }

  /** `elfId` 0 empties the stand. */
  showElf(elfId = 0): void {
    const elf = elfId > 0 ? configHub.elfTemplateList.getTemp(elfId) : null
    this.node.ui.plus.setVisible(!elf)
    if (elf) this.figure.show(this.container, elf.figureId, { offset: [this.home.x, this.home.y] })
    else this.figure.dispose()
  }

  playChange(): void {
    this.effect?.dispose()
    this.effect = this.node.spawnEffect(ARRIVAL_EFFECT, 75, 110)
  }

  getModel(): UIModel | null {
    return this.figure.model
  }

  showGuang(isShown: boolean): void {
    this.node.ui.guangxiao.setVisible(isShown)
  }
}
