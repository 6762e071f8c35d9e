/*
 * Sample openings of the bond panels, with parameters and, where needed, prepared state.
 */
import type { Sample } from '#boot/dev/sample'
import { FetterSystemMessage } from './messages'

export default [
  { panel: 'fetterSystemTabView' },
  { panel: 'fetterUpgradePanel', params: () => [11] },
  { panel: 'fetterUpgradePanel', name: 'missing', params: () => [6] },
  {
    panel: 'fetterUpgradePanel',
    name: 'max',
    // Pushes bond 8 at level 10, the same id that `params` opens.
    prepare: hand => hand.push(FetterSystemMessage, { oneKey: 0, bonds: [{ id: 8, level: 10 }] }),
    params: () => [8],
  },
] satisfies Sample[]
