import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'limitStorePanel' },
  { panel: 'limitStorePanel', name: 'month', act: hand => hand.tap('topLayer/p3') },
] satisfies Sample[]
