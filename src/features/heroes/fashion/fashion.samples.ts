import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'

const hero = (id: number) => dataHub.heroInfoList.getHeroItemInfo(id)!

export default [
  {
    panel: 'heroFashionPanel',
    prepare: hand => hand.until(() => dataHub.heroInfoList.getHeroSkinRed(101)),
    params: () => hero(101),
  },
  { panel: 'heroFashionPanel', name: 'ownLook', params: () => hero(151) },
  { panel: 'heroFashionShowPanel', params: () => ItemInfo.of(1_100_141) },
] satisfies Sample[]
