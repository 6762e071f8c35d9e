import type { Sample } from '#boot/dev/sample'
import { ShapeType } from '#features/growth/outfit/shapeType.table'
import { recipesOf } from '../wardrobe/mountInfo'

export default [
  { panel: 'mountEquipTabView' },
  { panel: 'mountEquipTabView', name: 'equipment', params: () => true },
  { panel: 'wingEquipTabView' },
  { panel: 'wingEquipTabView', name: 'top', prepare: hand => hand.command('wardrobeStar', { type: ShapeType.wing, star: 30 }) },
  { panel: 'itemSynthesisPanel', params: () => recipesOf(ShapeType.wing).slice(0, 1) },
  { panel: 'itemSynthesisPanel2', params: () => recipesOf(ShapeType.mount) },
] satisfies Sample[]
