import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'adventureTripPanel', prepare: hand => hand.command('trip', { score: 38, claimed: 10 }) },
  { panel: 'adventureTripPanel', name: 'big', prepare: hand => hand.command('trip', { score: 402, claimed: 386 }) },
  { panel: 'adventureTripPanel', name: 'complete', prepare: hand => hand.command('trip', { score: 402, claimed: 402 }) },
  { panel: 'adventureTripAwardPanel', prepare: hand => hand.command('trip', { score: 80, claimed: 58 }) },
] satisfies Sample[]
