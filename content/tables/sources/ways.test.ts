import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import { panelRecords } from '#config/panels/panelRecords'
import { allTables } from '..'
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

test('every way leads to a panel that can be opened', () => {
  const known = new Set(panelRecords.map(({ id }) => id))
  expect(payouts(allTables).flatMap(({ panel }) => (panel === undefined || known.has(panel) ? [] : panel))).toEqual([])
})
