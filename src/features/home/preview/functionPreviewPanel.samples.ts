import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'functionPreviewPanel' },
  { panel: 'functionPreviewPanel', name: 'new', account: 'new', prepare: hand => hand.command('gate', { gate: 30 }) },
] satisfies Sample[]
