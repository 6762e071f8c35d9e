import type { Sample } from '#boot/dev/sample'
import { setFields } from '#core/record'
import { configHub, dataHub } from '#hubs'

export default [
  { panel: 'commonCopyMainPanel' },
  { panel: 'commonCopyMainPanel', name: 'locked', account: 'new', prepare: hand => hand.command('gate', { gate: 90 }) },
  { panel: 'commonCopyInfoPanel', params: () => 1, prepare: hand => hand.command('commonCopy', { passed: 9, used: 2 }) },
  {
    panel: 'commonCopyInfoPanel',
    name: 'cleared',
    params: () => 2,
    prepare: hand => hand.command('commonCopy', { group: 2, passed: 15 }),
  },
  { panel: 'commonCopyInfoPanel', name: 'fresh', params: () => 3 },
  { panel: 'commonCopySweepPanel', params: () => 1 },
  {
    panel: 'commonCopyWinPanel',
    async prepare(hand) {
      await hand.command('commonCopy', { passed: 5, used: 2 })
      setFields(dataHub.commonCopyInfo, { lastFightGroup: 1, lastFightPassIndex: 5 })
    },
    params: () => [
      configHub.awardTemplateList.getPropsByStr(configHub.commonCopyTemplateList.getInfoByGateAndIndex(1, 5)!.firstAwardStr, '|'),
    ],
  },
] satisfies Sample[]
