import type { AnySample } from '#boot/dev/sample'

const panels = [
  'boxRankAwardPanel',
  'wishRankAwardPanel',
  'gemRankAwardPanel',
  'handBookRushRankPanel',
  'advancePrisonRushRankPanel',
  'mountRankAwardPanel',
  'wingRankAwardPanel',
  'elfRankAwardPanel',
  'boxRankPreviewPanel',
  'wishRankPreviewPanel',
  'gemRankPreviewPanel',
  'handBookRushRankPreviewPanel',
  'advancePrisonRushRankPreviewPanel',
  'mountRankPreviewPanel',
  'wingRankPreviewPanel',
  'elfRankPreviewPanel',
] as const

export default panels.map(panel => ({ panel })) satisfies AnySample[]
