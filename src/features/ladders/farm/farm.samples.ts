import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { configHub, dataHub } from '#hubs'

/** On a Tuesday, the second day of a war. */
const atHour = (hour: number) => async (hand: Hand) => {
  await hand.command('weekday', { day: 2, hour })
  await hand.run(3000)
  await hand.backTo('fightPanel')
}

const atWar = (place: object) => async (hand: Hand) => {
  await atHour(15.1)(hand)
  await hand.command('farm', place)
}
const holding = atWar({ farm: 402, hours: 4.5, energy: 2 })
const homeless = atWar({ farm: 0 })

const fromMain =
  (...paths: string[]) =>
  async (hand: Hand) => {
    await hand.open('farmMainPanel')
    for (const path of paths) await hand.tap(path)
  }

const detailOf = (farmId: number) => async (hand: Hand) => {
  await hand.open('farmMainPanel')
  await hand.open('farmDetailPanel', [configHub.farmTemplateList.getTempById(farmId)])
}

async function attacked(hand: Hand): Promise<void> {
  await holding(hand)
  for (const win of [true, true, false]) {
    await hand.command('nextFight', { win })
    await hand.command('act', { name: 'farmAttack' })
  }
}

export default [
  { panel: 'farmMainPanel', prepare: holding },
  { panel: 'farmMainPanel', name: 'royal', prepare: homeless, act: hand => hand.tap('tab4') },
  { panel: 'farmListPanel', prepare: holding, open: fromMain('listBtn') },
  { panel: 'farmListPanel', name: 'royal', prepare: holding, open: fromMain('listBtn', 'quality4') },
  {
    panel: 'farmListPanel',
    name: 'own',
    prepare: holding,
    open: fromMain('listBtn', 'quality3', 'farmListPanel:clubFilter'),
    // A second tap would take the filter away.
    once: true,
  },
  { panel: 'farmDetailPanel', prepare: holding, open: detailOf(402) },
  { panel: 'farmDetailPanel', name: 'held', prepare: homeless, open: detailOf(501) },
  {
    panel: 'farmPvpInfoPanel',
    prepare: holding,
    async open(hand) {
      await detailOf(501)(hand)
      await hand.tap('place4/farmDetailPanel_itemView/btn')
    },
  },
  {
    panel: 'farmWinPanel',
    params() {
      dataHub.farmInfo.recentlyFightFarmId = 501
      return [null] as const
    },
  },
  { panel: 'farmPopPanel', prepare: atHour(15) },
  { panel: 'farmPopPanel', name: 'rest', prepare: atHour(23) },
  { panel: 'farmAfkAwadPanel', prepare: holding, open: fromMain('afk/btn') },
  { panel: 'farmAfkAwadPanel', name: 'empty', prepare: homeless },
  {
    panel: 'farmAfkSpeedPanel',
    async prepare(hand) {
      await holding(hand)
      await hand.command('give', { item: ItemId.FARM_AFK_ITEM_ID, count: 12 })
    },
    open: fromMain('afk/btn', 'btn1'),
  },
  { panel: 'farmAwardTabView', prepare: holding, open: fromMain('awardBtn') },
  { panel: 'farmAwardTabView2', prepare: holding },
  { panel: 'farmRankTabView', prepare: homeless, open: fromMain('rankBtn') },
  { panel: 'farmRankTabView2', prepare: holding, open: fromMain('best') },
  { panel: 'farmAchievenPanel', prepare: attacked },
  { panel: 'farmLogPanel', prepare: attacked },
] satisfies Sample[]
