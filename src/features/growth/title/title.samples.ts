import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { DAY_SEC } from '#core/time/durations'
import { now } from '#core/time/systemDateInfo'

const CHAMPION = 4
const atLevel = (level: number) => (hand: Hand) => hand.command('title', { level })
const champion = (hand: Hand) => hand.command('honour', { id: CHAMPION, seconds: 2 * DAY_SEC })

export default [
  { panel: 'titlePanel' },
  { panel: 'titlePanel', name: 'none', prepare: atLevel(0) },
  { panel: 'titleUpPanel', prepare: atLevel(30) },
  { panel: 'titleUpPanel', name: 'top', prepare: atLevel(40) },
  { panel: 'titleDescPanel', prepare: atLevel(9), act: hand => hand.drag('layer', { dy: 140 }) },
  { panel: 'titleUpResultPanel' },
  { panel: 'chenghaoPanel' },
  { panel: 'chenghaoPanel', name: 'timed', params: () => CHAMPION },
  { panel: 'chenghaoResultPanel', prepare: champion, params: () => [CHAMPION, 0] as const },
  {
    panel: 'chenghaoResultPanel',
    name: 'extended',
    prepare: champion,
    params: () => [CHAMPION, now() + DAY_SEC] as const,
    restMs: 2000,
  },
] satisfies Sample[]
