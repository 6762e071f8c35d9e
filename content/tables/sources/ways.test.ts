import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { panelRecords } from '#config/panels/panelRecords'
import { allTables } from '..'
import { Box } from '../items/boxes'
import { type ItemRow, link } from '../items/item'
import { payouts } from './payouts'
import { sourcesOf, unpaidItems } from './ways'

const items = allTables.itemtemplateList!.rows as ItemRow[]

test('an item counts only when what is spent for it can be had', () => {
  const [COIN, BOX, GEM, TOKEN, CROWN] = [1, 2, 3, 4, 5]
  const [ARENA, SHOP] = [10, 20]
  const sources = sourcesOf([
    { needs: BOX, items: [GEM] },
    { panel: SHOP, needs: COIN, items: [BOX] },
    { panel: ARENA, items: [COIN] },
    // Each of these two is sold for the other.
    { panel: SHOP, needs: TOKEN, items: [CROWN] },
    { panel: SHOP, needs: CROWN, items: [TOKEN] },
  ])
  expect(sources).toEqual(new Map([[COIN, new Set([ARENA])], [BOX, new Set([SHOP])], [GEM, new Set([SHOP])]]))
})

test('every sample item has a way to it, and one without is reported', () => {
  const copper = items.find(({ id }) => id === ItemId.MONEY_ITEMID_COOPER)!
  expect(copper.get_deploy.split('|')[0]).toBe(link(PanelId.onHookPanel, '挂机收益'))
  expect(unpaidItems([...items, { ...copper, id: 42, get_deploy: '' }])).toEqual([expect.stringContaining('item 42 ')])
})

test('an item lists the screens to which others send the player for it, and none that lacks it', () => {
  const waysTo = (id: number) => items.find(item => item.id === id)!.get_deploy.split('|').map(way => Number(way.split('$')[1]))
  expect({
    hourglass: waysTo(ItemId.FARM_AFK_ITEM_ID),
    soulStones: waysTo(Box.soulStones),
    titleStone: waysTo(ItemId.TITLE_ITEM_ID),
    towerBox: waysTo(Box.treasure),
  }).toEqual({
    hourglass: [PanelId.farmMainPanel],
    soulStones: expect.arrayContaining([PanelId.commonCopyMainPanel]),
    titleStone: expect.arrayContaining([PanelId.leaderCopyMainPanel]),
    towerBox: [PanelId.advancePrisonRushRankPanel],
  })
})

test('every way leads to a panel that can be opened', () => {
  const known = new Set(panelRecords.map(({ id }) => id))
  expect(payouts(allTables).flatMap(({ panel }) => (panel === undefined || known.has(panel) ? [] : panel))).toEqual([])
})
