import type { Sample } from '../dev/sample'

const LOG_IN = 'down/loginLayer/loginBtn'

export default [
  { panel: 'startLoginPanel', account: 'none' },
  { panel: 'startLoginPanel', name: 'server', account: 'none', prepare: hand => hand.tap(LOG_IN) },
  {
    panel: 'serversSelectPanel',
    account: 'none',
    prepare: hand => hand.tap(LOG_IN),
    open: hand => hand.tap('down/chooseSever/changeBtn'),
  },
] satisfies Sample[]
