import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { CollectionMessage } from '#net/messages'
import { ItemInfo } from '#state/itemInfo'

const [COMPASS, CHALICE] = [1491011, 1491051]
const royalSuitAt =
  (...levels: number[]) =>
  (hand: Hand) =>
    hand.push(CollectionMessage, { list: levels.map((level, i) => ({ id: 51 + i, level })) })

export default [
  { panel: 'collectionMainPanel', prepare: royalSuitAt(3, 1, 0) },
  { panel: 'collectionMainPanel', name: 'orange', params: () => [COMPASS] },
  { panel: 'collectionDetailPanel', prepare: royalSuitAt(20, 8, 0), params: () => 5 },
  { panel: 'collectionDetailPanel', name: 'orange', params: () => 1 },
  { panel: 'collectionActivePanel', params: () => 5 },
  { panel: 'collectionActivePanel', name: 'orange', params: () => 1 },
  { panel: 'collectionTips', prepare: royalSuitAt(2, 1, 0), params: () => ({ itemInfo: ItemInfo.of(CHALICE), isShowBtn: true }) },
  { panel: 'collectionTips', name: 'bag', params: () => ({ itemInfo: ItemInfo.of(COMPASS), isShowBtn: false }) },
] satisfies Sample[]
