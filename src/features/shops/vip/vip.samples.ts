import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'vipPrivilegePanel', act: hand => hand.tap('tabList/~5级贵族') },
  {
    panel: 'vipPrivilegePanel',
    name: 'locked',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 12 }),
    act: hand => hand.tap('tabList/~3级贵族'),
  },
] satisfies Sample[]
