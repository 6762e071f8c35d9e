import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'heroAwakeningPanel' },
  { panel: 'heroAwakeningPanel', name: 'speech', act: hand => hand.tap('downLayer/awakenBtn'), restMs: 1200 },
  { panel: 'heroAwakeningPanel', name: 'halo', act: hand => hand.tap('downLayer/awakenBtn'), restMs: 4200 },
  { panel: 'heroAwakeningPanel', name: 'later', prepare: hand => hand.command('awaken', { count: 3 }) },
  { panel: 'heroAwakeningSuccessPanel', prepare: hand => hand.command('awaken', { count: 1 }) },
] satisfies Sample[]
