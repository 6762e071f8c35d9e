import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

const HERO = 122
const [OWN, LOCKED, VIEWED, BOOK] = [1, 2, 3, 4]
const hero = () => dataHub.heroInfoList.getHeroItemInfo(HERO)!
const allAt = (level: number) => (hand: Hand) => hand.command('talents', { hero: HERO, level })

export default [
  { panel: 'talentMainPanel', params: () => [OWN, HERO, hero()] },
  { panel: 'talentMainPanel', name: 'top', prepare: allAt(3), params: () => [OWN, HERO, hero()] },
  { panel: 'talentMainPanel', name: 'book', params: () => [BOOK, 137] },
  { panel: 'talentMainPanel', name: 'viewed', params: () => [VIEWED, HERO, hero()] },
  {
    panel: 'dialogTipPanel',
    name: 'talentReset',
    async open(hand) {
      await hand.open('talentMainPanel', [OWN, HERO, hero()])
      await hand.tap('resetBtn')
    },
  },
  { panel: 'talentUpgradePanel', params: () => [OWN, HERO, 21, false] },
  { panel: 'talentUpgradePanel', name: 'locked', params: () => [LOCKED, HERO, 81, true] },
  { panel: 'talentUpgradePanel', name: 'max', prepare: allAt(5), params: () => [OWN, HERO, 41, false] },
  { panel: 'talentTuPoSkillPanel', params: () => [hero(), 1, 30, HERO, OWN] },
  { panel: 'talentTuPoSuccessPanel', params: () => [hero(), 3] },
] satisfies Sample[]
