import type { Sample } from '#boot/dev/sample'
import { configHub } from '#hubs'
import { GongMingMessage } from '#net/messages'

export default [
  { panel: 'gongMingTuJianPanel' },
  { panel: 'gongMingLookPanel', params: () => [122, true] },
  { panel: 'gongMingLookPanel', name: 'alone', params: () => [116] },
  {
    panel: 'gongMingLookPanel',
    name: 'max',
    prepare: hand =>
      hand.push(GongMingMessage, { heroes: [{ heroId: 122, star: configHub.roleStarUpTemplateList.getMaxStarLv() }] }),
    params: () => [122, true],
    act: hand => hand.tap('heroGridPos2'),
  },
] satisfies Sample[]
