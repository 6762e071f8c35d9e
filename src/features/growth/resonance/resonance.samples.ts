import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'gongMingTuJianPanel' },
  { panel: 'gongMingLookPanel', params: () => [122, true] },
  { panel: 'gongMingLookPanel', name: 'alone', params: () => [116] },
] satisfies Sample[]
