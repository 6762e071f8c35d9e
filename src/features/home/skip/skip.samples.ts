import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'

const AWARDS = [
  [ItemId.MONEY_ITEMID_COOPER, 5_980_000],
  [ItemId.STAGE_STONE_TEMPLATE_ID, 800],
  [ItemId.EQUIP_STONE, 4685],
]

export default [
  { panel: 'skipGatePanel', prepare: hand => hand.command('gate', { gate: 250 }) },
  { panel: 'skipResultPanel', params: () => [306, 311, AWARDS] },
] satisfies Sample[]
