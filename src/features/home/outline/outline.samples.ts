import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'gateOutlinePanel', open: hand => hand.command('away', { hours: 5.2 }), restMs: 2600 },
] satisfies Sample[]
