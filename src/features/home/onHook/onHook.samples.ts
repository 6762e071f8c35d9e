import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'onHookPanel' },
  { panel: 'onHookPanel', name: 'fresh', prepare: hand => hand.command('idle', { hours: 0 }) },
  { panel: 'onHookPanel', name: 'full', prepare: hand => hand.command('idle', { hours: 99 }) },
  { panel: 'upHookTimePanel' },
  { panel: 'friendHelpPanel' },
] satisfies Sample[]
