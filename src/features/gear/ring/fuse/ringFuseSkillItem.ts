import type { EffectObj2D } from '#ui/effects/effectObj2D'
import { rowsIn } from '#ui/kit/listRow'
import { GearText } from '../../gearText.table'
import { drawRingProperty } from '../ringDrawing'

type View = typeof import('./ringFusePanel.view').default

const FINGER = { effect: 500012, x: 56, y: 44, ms: 2000 }
const EMPTY_COLOR = '#a0703f'

/** A slot for a property that the new ring keeps. Its data is the property, or 0 while none is chosen. */
export class RingFuseSkillItem extends rowsIn<View>('ringFusePanel').skillItem<number> {
  private finger: EffectObj2D | null = null

  override initUI(): void {
    // The finger reaches over the next slot.
    this.setZOrder(-this.index)
  }

  override resetView(): void {
    const { ui, data: propertyId } = this
    drawRingProperty(this, propertyId, 'bigIcon')
    ui.plus.setVisible(propertyId === 0)
    if (propertyId > 0) return
    ui.nameLabel.setStringById(GearText.propertyToKeep)
    ui.nameLabel.setColor(EMPTY_COLOR)
  }

  playEffect(): void {
    this.finger ??= this.spawnEffect(FINGER.effect, FINGER.x, FINGER.y)
    this.finger?.show()
    this.startTimer(FINGER.ms, this.hideFinger)
  }

  private hideFinger(): void {
    this.finger?.hide()
  }
}
