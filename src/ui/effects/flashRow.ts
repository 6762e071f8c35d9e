import type { TUINode } from '../kit/tuiNode'
import type { EffectObj2D } from './effectObj2D'

const ROW_EFFECT = 500022
const running = new WeakMap<TUINode, EffectObj2D>()

/** Sweeps a light once over a row whose value has changed, in place of one that still runs there. */
export function flashRow(row: TUINode, x: number, y: number, scaleX = 1): EffectObj2D | null {
  running.get(row)?.dispose()
  const effect = row.spawnEffect(ROW_EFFECT, x, y)
  effect?.setScale(scaleX, 1)
  if (effect) running.set(row, effect)
  return effect
}
