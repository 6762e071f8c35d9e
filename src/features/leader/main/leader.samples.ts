import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

const atGate = (gate: number) => ({ account: 'new', prepare: (hand: Hand) => hand.command('gate', { gate }) }) as const

export default [
  { panel: 'leaderMainPanel', ...atGate(31) },
  { panel: 'leaderEquipTabView', params: () => [1] },
  {
    panel: 'leaderEquipTabView',
    name: 'equipment',
    params: () => [0],
    act: hand => hand.tap('center/equipLayer/onekeyBtn'),
    restMs: 3500,
  },
  { panel: 'leaderEquipTabView', name: 'bare', ...atGate(40), params: () => [0] },
] satisfies Sample[]
