import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { towerAwards, towerPower, towerRow } from './towerRules'

const at = (state: object) => (hand: Hand) => hand.command('tower', state)

export default [
  { panel: 'advancePrisonMainPanel', prepare: at({ floor: 36, tickets: 4 }) },
  { panel: 'advancePrisonMainPanel', name: 'box', prepare: at({ floor: 240 }) },
  { panel: 'advancePrisonMainPanel', name: 'top', prepare: at({ floor: 1000, claimed: true }) },
  { panel: 'advancePrisonNextPanel', restMs: 0 },
  { panel: 'advancePrisonInfoPanel', prepare: at({ floor: 239 }), params: () => [240] },
  { panel: 'advancePrisonInfoPanel', name: 'ahead', prepare: at({ floor: 404 }), params: () => [410] },
  { panel: 'advancePrisonBuyTicketPanel', prepare: at({ tickets: 3 }) },
  { panel: 'advancePrisonRecordPanel', params: () => [towerRow(240)!, towerPower(240)] },
  { panel: 'advancePrisonWinPanel', prepare: at({ floor: 237 }), params: () => [towerAwards(237)], restMs: 1000 },
] satisfies Sample[]
