import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

const [NIGHT_OUTFIT, ARCANE_BULLET, RAVEN_WING, UNICORN] = [3031, 5104, 8006, 7006]
const NIGHT_OUTFIT_ITEM = 1_135_005
/** Time after which the greeting has opened. */
const GREETING_MS = 2000

/** The first data of the sale after a log-in opens a greeting, once on each device. */
const withCounts = (counts: object) => async (hand: Hand) => {
  await hand.command('outfitSale', counts)
  await hand.run(GREETING_MS)
}

export default [
  { panel: 'roleFashionTabView' },
  {
    panel: 'roleFashionTabView',
    name: 'top',
    prepare: hand => hand.command('look', { id: NIGHT_OUTFIT, stars: 10 }),
    params: () => NIGHT_OUTFIT_ITEM,
  },
  { panel: 'roleBulletTabView' },
  { panel: 'fantasyWingTabView' },
  { panel: 'fantasyMountTabView' },
  { panel: 'fantasyMountTabView', name: 'locked', act: hand => hand.tap('centerLayer/list/#3') },
  { panel: 'roleShapeLookPanel', params: () => NIGHT_OUTFIT },
  { panel: 'roleShapeLookPanel', name: 'bullet', params: () => ARCANE_BULLET },
  { panel: 'roleShapeLookPanel', name: 'wing', params: () => RAVEN_WING },
  { panel: 'roleShapeLookPanel', name: 'mount', params: () => UNICORN },
  { panel: 'xuanZhuangTeMaiRoleShapeTabView', prepare: withCounts({ id: 101, bought: 1, claimed: 1 }) },
  { panel: 'xuanZhuangTeMaiRoleMountTabView', prepare: withCounts({ id: 301, bought: 1 }) },
  { panel: 'xuanZhuangTeMaiRoleWingTabView' },
  { panel: 'xuanZhuangTeMaiRoleJingLingTabView' },
  { panel: 'xuanZhuangTeMaiRoleBulletTabView' },
] satisfies Sample[]
