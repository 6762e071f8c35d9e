import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'gateRankPanel' },
  { panel: 'fightRankPanel', act: hand => hand.tap('renList/ren1/likeBtn') },
  { panel: 'clubRankPanel' },
  { panel: 'clubRankPanel', name: 'noClub', account: 'new', prepare: hand => hand.command('gate', { gate: 26 }) },
] satisfies Sample[]
