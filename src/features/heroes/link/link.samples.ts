import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'heroLinkPanel', params: () => [152] },
  { panel: 'heroLinkPanel', name: 'bound', params: () => [146] },
  { panel: 'heroLinkRulePanel' },
  { panel: 'heroLinkSuccessPanel', params: () => [146, 153] },
] satisfies Sample[]
