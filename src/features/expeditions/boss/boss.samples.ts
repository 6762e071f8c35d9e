import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { ItemInfo } from '#state/itemInfo'

const awards = () =>
  [ItemId.MONEY_ITEMID_GOLD, ItemId.MONEY_ITEMID_COOPER, ItemId.STAGE_STONE_TEMPLATE_ID].map(id => ItemInfo.of(id, 45))
const result = () => ({
  bossId: 1005,
  rank: 7,
  hurt: 12_870_000,
  nextHurt: 30_000_000,
  boxCount: 5,
  isNewLog: true,
  list: awards(),
})

const prepare = (hand: Hand) => hand.command('boss', { damage: 12_870_000, club: 3 })
const fromTab = (tab: number, ...taps: string[]) => ({
  prepare,
  async open(hand: Hand) {
    await hand.open('bossMainPanel', [tab])
    for (const path of taps) await hand.tap(path)
  },
})

export default [
  { panel: 'bossMainPanel', ...fromTab(0) },
  { panel: 'bossMainPanel', name: 'week', ...fromTab(1) },
  { panel: 'bossMainPanel', name: 'club', ...fromTab(2) },
  { panel: 'bossMainPanel', name: 'locked', account: 'new', prepare: hand => hand.command('gate', { gate: 45 }) },
  { panel: 'bossDayAwardPanel', ...fromTab(0, 'awardBtn') },
  { panel: 'bossWeekAwardPanel', ...fromTab(1, 'awardBtn', '=个人排名') },
  { panel: 'bossClubAwardPanel', ...fromTab(2, 'awardBtn') },
  { panel: 'bossDCRankPanel', ...fromTab(0, 'rankBtn') },
  { panel: 'bossWeekRankPanel', ...fromTab(1, 'rankBtn') },
  { panel: 'bossWeekRankPanel', name: 'clubs', ...fromTab(1, 'rankBtn', 'bossWeekRankPanel:=公会') },
  { panel: 'bossListPanel', ...fromTab(2, 'listBtn') },
  { panel: 'bossNewlogPanel', params: result, act: hand => hand.run(8000) },
  { panel: 'bossWinPanel', params: () => [null, null, result()] as const, act: hand => hand.run(1500) },
  {
    panel: 'bossWinPanel',
    name: 'many',
    params: () => [null, null, { ...result(), list: [...awards(), ...awards(), ...awards()] }] as const,
    act: hand => hand.run(2500),
  },
  { panel: 'bossWinPanel', name: 'club', params: () => [awards()] as const },
  { panel: 'videoBossFightPanel', open: hand => hand.command('replay', { type: 5, win: true }) },
] satisfies Sample[]
