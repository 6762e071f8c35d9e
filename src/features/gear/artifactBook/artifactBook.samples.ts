import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'artifactHandBoxPanel', act: hand => hand.tap('middle/itemList/#1/getBtn'), restMs: 3000 },
] satisfies Sample[]
