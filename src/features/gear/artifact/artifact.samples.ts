import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { ArtifactTipType } from './artifactRules'

const hero = (id: number) => dataHub.heroInfoList.getHeroItemInfo(id)!
const worn = (heroId: number) => dataHub.equipInfoList.getArtifactItemInfoByHeroId(heroId)!

export default [
  { panel: 'artifectEquipTip', params: () => ({ type: ArtifactTipType.equipment, itemInfo: worn(122), heroInfo: hero(122) }) },
  {
    panel: 'artifectEquipTipMax',
    params: () => ({ type: ArtifactTipType.display, itemInfo: ItemInfo.of(1401013), isPreview: true }),
  },
  { panel: 'artifactUpgradePanel', params: () => worn(122) },
  { panel: 'artifactSelectPanel', params: () => hero(141) },
  { panel: 'artifactSelectPanel', name: 'empty', account: 'new', params: () => hero(101) },
  { panel: 'ringExchangePanel', params: () => ({ item1: worn(122), item2: worn(116), cb() {} }) },
] satisfies Sample[]
