import type { Sample } from '#boot/dev/sample'
import { sampleItems } from '#boot/dev/sampleItems'
import { ItemId } from '#config/items/itemId.table'
import { GetItemKind } from './getItemPanel'

export default [
  { panel: 'getItemPanel', open: hand => hand.command('give', { item: ItemId.WISH_BOX_CARD, count: 2 }) },
  { panel: 'getItemPanel', name: 'many', params: () => ({ arr: sampleItems(14) }) },
  {
    panel: 'getItemPanel',
    name: 'draw',
    prepare: hand => hand.command('give', { item: ItemId.WISH_BOX_CARD, count: 30 }),
    params: () => ({ arr: sampleItems(9), type: GetItemKind.draw, findType: 1 }),
  },
  { panel: 'awardsTipPanel', params: () => ['积分达到 1200 可领取', sampleItems(5)] },
  { panel: 'previewAwardPanel', params: () => [sampleItems(9)] },
] satisfies Sample[]
