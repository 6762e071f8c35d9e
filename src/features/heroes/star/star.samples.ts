/*
 * Lists sample states of the star panels for development, among them a hero at its maximum and a
 * finished star-up.
 */
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'
import { snapshotOf } from './starGain'

export default [
  { panel: 'heroUpStarPanel', params: () => [131, 1] },
  { panel: 'heroUpStarPanel', name: 'max', prepare: hand => hand.command('hero', { id: 122, stars: 100 }), params: () => 122 },
  { panel: 'heroUpStarPanel', name: 'unbound', params: () => [152, 1] },
  {
    panel: 'heroStarUpSuccessPanel',
    async open(hand) {
      const hero = dataHub.heroInfoList.getHeroItemInfo(122)!
      // The copy must precede the command, which raises the stars; afterwards the old values could
      // no longer be compared.
      const before = snapshotOf(hero)
      await hand.command('hero', { id: 122, stars: hero.starCount + 1 })
      await hand.open('heroStarUpSuccessPanel', [before, hero])
    },
    restMs: 2600,
  },
] satisfies Sample[]
