import { expect, test } from 'vitest'
import type { Hand } from '#boot/dev/hand'
import type { PanelName } from '#boot/dev/nodePaths'
import { dataHub, managerHub } from '#hubs'
import { reloaded, screenClient } from '#testing/screenClient'

const HERO = 122
const [FREE, BOUND] = [152, 146]
const ring = () => dataHub.ringInfo.getRingInfoByHeroId(HERO, 1)!
const artifact = () => dataHub.equipInfoList.getArtifactItemInfoByHeroId(HERO)
const mail = () => dataHub.emailInfo.getAllEamilInfo().find(({ title }) => title === '维护补偿')

interface Change {
  panel: PanelName
  params?: () => unknown
  /** Leads to the button in the open panel. */
  prepare?: (hand: Hand) => unknown
  button: string
}

const changes: Record<string, Change> = {
  'a refined ring': {
    panel: 'ringRefinePanel',
    params: ring,
    prepare: () => dataHub.ringInfo.setNotTipsRefine(true),
    button: 'lower/refineBtn',
  },
  'a property that was kept': {
    panel: 'ringRefinePanel',
    params: ring,
    prepare: () => managerHub.ringMessageSender.sendRefine(ring().id, true, 0),
    button: 'keepBtn',
  },
  'club skills after a reset': {
    panel: 'clubSkillPanel',
    async prepare(hand) {
      await hand.command('clubSkills', { level: 5, count: 2 })
      await hand.tap('shuaxintubiaos')
    },
    button: '=确定',
  },
  'a bound hero': {
    panel: 'heroLinkPanel',
    params: () => [FREE],
    prepare: hand => hand.tap(`listView/~${dataHub.heroInfoList.getHeroItemInfo(HERO)!.getName()}`),
    button: 'linkBtn',
  },
  'a released hero': {
    panel: 'heroLinkPanel',
    params: () => [BOUND],
    prepare: hand => hand.tap('releaseBtn'),
    button: '=确定',
  },
  'a raised artifact': { panel: 'artifactUpgradePanel', params: artifact, button: 'upgradeBtn' },
  'a box of the artifact book': {
    panel: 'artifactHandBoxPanel',
    prepare: hand => hand.tap('middle/itemList/#1/getBtn'),
    button: 'middle/scoreLayer/boxBtn',
  },
  'a list without a friend': {
    panel: 'friendTabView',
    async prepare(hand) {
      await hand.tap('itemList/#0/headItem/#0')
      await hand.tap('card/optionLayer/option5')
    },
    button: '=确定',
  },
  'the goods of a shop': { panel: 'pointsShopPanel', prepare: hand => hand.tap('itemList/#0/bg'), button: 'buyBtn' },
  'a claimed mail': { panel: 'emailContentPanel', params: mail, button: 'getBtn' },
}

test.each(Object.entries(changes))('%s: after a lost answer the window shows what a new page would', async (_, change) => {
  const { panel, params, prepare, button } = change
  const look = async (hand: Hand) => {
    if (hand.isOpen(panel)) await hand.backTo(panel)
    else await hand.open(panel, params?.())
    await hand.run(1000)
    // A list that was filled anew draws its rows in another order.
    return hand.texts(`${panel}:`).sort()
  }
  const client = await screenClient()
  const before = await look(client)
  await prepare?.(client)
  await client.run(1000)
  await client.loseAnswers(() => client.tap(button))
  const after = await look(client)
  expect(after).not.toEqual(before)
  expect(after).toEqual(await look(await reloaded(client)))
})
