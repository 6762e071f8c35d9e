import type { Sample } from '#boot/dev/sample'
import { configHub, dataHub } from '#hubs'

const lastLevelOfQuality = (quality: number) => configHub.equipTemplateList.getTemp(1).getNextQualityLevel(quality)! - 1

export default [
  { panel: 'equipMainPanel' },
  { panel: 'equipMainPanel', name: 'new', account: 'new', prepare: hand => hand.command('gate', { gate: 8 }) },
  {
    panel: 'equipMainPanel',
    name: 'reserves',
    prepare: hand => hand.command('fullLineUp'),
    act: hand => hand.tap('heroList/#2'),
  },
  { panel: 'heroUpEquipPanel', params: () => 122 },
  { panel: 'heroUpEquipPanel', name: 'selected', params: () => 141, act: hand => hand.tap('upView/equip2') },
  { panel: 'equipTip', params: () => ({ type: 1, place: 1, level: 4600, heroInfo: dataHub.heroInfoList.getHeroItemInfo(122) }) },
  { panel: 'equipUpQualityPanel', params: () => [1, lastLevelOfQuality(3), 122] },
] satisfies Sample[]
