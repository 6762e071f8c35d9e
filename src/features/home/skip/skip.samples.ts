import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'

const SCROLL = 1318001
const AWARDS = [
  [ItemId.MONEY_ITEMID_COOPER, 5_980_000],
  [ItemId.STAGE_STONE_TEMPLATE_ID, 800],
  [ItemId.EQUIP_STONE, 4685],
]

export default [
  {
    panel: 'skipGatePanel',
    async prepare(hand) {
      await hand.command('gate', { gate: 250 })
      await hand.command('give', { item: SCROLL, count: 3 })
    },
  },
  { panel: 'skipResultPanel', params: () => [306, 311, AWARDS] },
] satisfies Sample[]
