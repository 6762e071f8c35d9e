import type { Sample } from '#boot/dev/sample'
import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { ChooserMode, customCandidates } from './ringRules'

const HERO = 122
const Ring = { plain: 1402002, better: 1402003, good: 1402004, fine: 1402005, best: 1402008 }
const worn = () => dataHub.ringInfo.getRingInfoByHeroId(HERO, 1)!
const owned = (tempId: number) =>
  dataHub.itemInfoList.getItemList(configHub.itemtemplateList.BAG_TYPE_RING, ring => ring.tempId === tempId)[0]
const goodProperty = () => customCandidates(worn())[0]

export default [
  { panel: 'ringEquipPanel', params: () => [HERO, 1] },
  {
    panel: 'ringEquipTipPanel',
    params: () => ({ isSelf: true, itemInfo: worn(), heroInfo: dataHub.heroInfoList.getHeroItemInfo(HERO) }),
  },
  {
    panel: 'ringEquipTipPanel',
    name: 'shown',
    params: () => ({ isSelf: false, itemInfo: ItemInfo.of(Ring.best), heroInfo: null }),
  },
  { panel: 'ringFusePanel', params: worn, act: hand => hand.tap('list/#1/cell') },
  { panel: 'ringFusePanel', name: 'plain', params: () => owned(Ring.plain), act: hand => hand.tap('quickBtn') },
  {
    panel: 'ringQuickFusePnael',
    params: () => ({ list: [ItemInfo.of(Ring.better, 2), ItemInfo.of(Ring.good), ItemInfo.of(Ring.fine)], curItem: worn() }),
  },
  { panel: 'ringRefinePanel', prepare: hand => hand.command('ringRefines', { quality: 5, done: 52, custom: 52 }), params: worn },
  {
    panel: 'ringRefinePanel',
    name: 'best',
    prepare: hand => hand.command('give', { item: Ring.best }),
    params: () => owned(Ring.best),
  },
  { panel: 'ringCustomRefinePanel', params: () => [ChooserMode.custom, customCandidates(worn()), worn()] },
  { panel: 'ringRefineResultPanel', params: () => ({ id: worn().id, index: 0, propId: goodProperty() }) },
  { panel: 'ringRerollAlertPanel', params: () => ({ propId: goodProperty(), comfirmCb() {} }) },
] satisfies Sample[]
