import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub } from '#hubs'
import { FloorState } from './messages'

const floorIn =
  (state: number, opened = 13) =>
  (hand: Hand) =>
    hand.command('gemCopy', { state, opened })

export default [
  { panel: 'gemCopyMainPanel', prepare: floorIn(FloorState.searching) },
  { panel: 'gemCopyMainPanel', name: 'tip', act: hand => hand.tap('center/tubiao3') },
  ...(['bossReady', 'challengeOrConvert', 'converting', 'cleared'] as const).map(name => ({
    panel: 'gemCopyMainPanel' as const,
    name,
    prepare: floorIn(FloorState[name]),
  })),
  { panel: 'gemCopyInfoPanel', prepare: floorIn(FloorState.bossReady) },
  { panel: 'gemCopyWinPanel', params: () => [configHub.gemCopyTemplateList.getItem(1)!.awards] },
] satisfies Sample[]
