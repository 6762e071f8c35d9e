import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'roleInfoBasePanel' },
  { panel: 'roleUpgradePanel', prepare: hand => hand.command('level', { level: 2400 }) },
] satisfies Sample[]
