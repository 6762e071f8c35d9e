import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { patternOf } from './starPatternRules'

const Type = { aries: 1, leo: 3, archer: 5, dragon: 7, dipper: 8, cross: 28, phoenix: 48 }
const hero = (id: number) => dataHub.heroInfoList.getHeroItemInfo(id)!
const stars = (type: number, star: number) => (hand: Hand) => hand.command('starPattern', { type, star })

export default [
  { panel: 'starPatternChouJiangTabView', prepare: hand => hand.command('starPatternLuck', { value: 64 }) },
  { panel: 'starPatternTabView', act: hand => hand.tap('filter/q0') },
  {
    panel: 'starPatternTabView',
    name: 'high',
    act: hand => hand.tap('filter/q8'),
    restMs: 3000,
    async prepare(hand) {
      for (const type of [Type.leo, Type.archer, Type.dragon, Type.dipper, Type.phoenix, Type.cross]) await stars(type, 5)(hand)
    },
  },
  {
    panel: 'starPatternTipsPanel',
    params: () => ({ isShowBtn: true, starPatternType: Type.archer, panelParams: [2, hero(122)] }),
  },
  { panel: 'starPatternTipsPanel', name: 'piece', params: () => ({ isShowBtn: false, starPatternType: Type.phoenix }) },
  { panel: 'starPatternPreviewPanel', prepare: stars(Type.dipper, 2), params: () => ({ type: Type.dipper }) },
  { panel: 'starPatternUpgradePanel', prepare: stars(Type.leo, 9), params: () => ({ type: Type.leo }) },
  { panel: 'starPatternUpgradePanel', name: 'activate', params: () => ({ type: Type.dipper }) },
  { panel: 'starPatternUpgradePanel', name: 'highest', prepare: stars(Type.leo, 10), params: () => ({ type: Type.leo }) },
  { panel: 'starPatternUpgradeSuccessPanel', prepare: stars(Type.aries, 23), params: () => [Type.aries] },
  { panel: 'starPatternEquipMainPanel', params: () => [122, 0] },
  { panel: 'starPatternEquipReplacePanel', params: () => [4, hero(116)] },
  { panel: 'starPatternEquipReplacePanel', name: 'empty', params: () => [4, hero(116)], act: hand => hand.tap('selectImg3') },
  { panel: 'starPatternEquipDetailsPanel', params: () => [patternOf(Type.dragon), hero(116), 4, -1] },
  { panel: 'starPatternPropBasePanel' },
  { panel: 'starPatternPropTabView' },
  { panel: 'starPatternExPropTabView' },
] satisfies Sample[]
