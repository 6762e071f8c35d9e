import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { UpBattleType } from '#state/upBattleType.table'
import type { PlacedHero } from './panels'

const placed = (): PlacedHero => [dataHub.heroInfoList.getHeroItemInfo(122)!, UpBattleType.MainLine]

export default [
  {
    panel: 'heroBattleSelectPanel',
    prepare: hand => hand.command('awaken'),
    act: hand => hand.tap('downPart/itemList/#8'),
    restMs: 3000,
  },
  { panel: 'heroBattleSelectPanel', name: 'new', account: 'new' },
  {
    panel: 'heroBattleSelectPanel',
    name: 'raid',
    params: () => [UpBattleType.RobCatFoodBattle],
    act: hand => hand.tap('downPart/oneKeyBtn'),
  },
  { panel: 'heroBattleReplacePanel', params: placed, act: hand => hand.tap('listView/#1') },
  { panel: 'heroBattleDownPanel', params: placed },
] satisfies Sample[]
