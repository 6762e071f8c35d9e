/*
 * Lists the states in which the fight screen is to be sampled. An entry names the panel and may
 * choose an account, bring the game into a state with `prepare` and then use the screen with
 * `act`.
 */
import type { Sample } from '#boot/dev/sample'
import { ItemId } from '#config/items/itemId.table'
import { managerHub } from '#hubs'

export default [
  { panel: 'fightPanel', restMs: 5000 },
  { panel: 'fightPanel', name: 'new', account: 'new', restMs: 5000 },
  { panel: 'fightPanel', name: 'full', prepare: hand => hand.command('idle', { hours: 99 }), act: hand => hand.command('news') },
  {
    panel: 'fightPanel',
    name: 'reserves',
    once: true,
    // Has to run before the tap, since the change button is hidden until the player has awakened.
    prepare: hand => hand.command('awaken'),
    act: hand => hand.tap('top/yubeiLayer/change'),
  },
  {
    panel: 'fightPanel',
    name: 'notices',
    once: true,
    async prepare(hand) {
      // Awaited, so that the item is there before the request to use it is sent.
      await hand.command('give', { item: ItemId.GOURMET_CANDY, count: 1 })
      managerHub.gourmetSupplyMessageSender.sendUse(1, 1)
      for (let i = 0; i < 4; i++) await hand.command('emperor', { left: 0 })
    },
  },
  { panel: 'fightPanel', name: 'features', act: hand => hand.tap('iconGroup1/ZDJMTBYDshensuo') },
  { panel: 'fightPanel', name: 'offers', act: hand => hand.tap('iconGroup2/ZDJMTBYDshensuo') },
] satisfies Sample[]
