import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'copyMainPanel' },
  { panel: 'copyMainPanel', name: 'middle', act: hand => hand.drag('itemListView', { dy: -796 }) },
  {
    panel: 'copyMainPanel',
    name: 'locked',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 56 }),
    act: hand => hand.drag('itemListView', { dy: -1400 }),
  },
] satisfies Sample[]
