import { beforeEach, expect, test, vi } from 'vitest'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { AlertType } from '#config/panels/alertType'
import type { Label } from '#engine'
import { configHub, dataHub, managerHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { rows } from '#testing/testHubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { TipsManager } from './tipsManager'

const FLOAT = 'resources/ui/floatTips/floatTips_floatTip.lh'
const prefab = prefabNode('', { c: [prefabNode('tipsBg'), prefabNode('label', { k: 'label', t: '' })] })

let screen: ReturnType<typeof testScreen>
let tips: TipsManager

beforeEach(() => {
  const plain = { can_use: true, category_id: 999 }
  const items = [
    ...[31, 501, 312, 309].map(category_id => ({ id: category_id, category_id })),
    ...[
      { id: 1, ...plain },
      { id: 2, ...plain, can_batch: true },
      { id: 3, ...plain, deploy_event: '1,2' },
    ],
  ]
  screen = testScreen({ tables: { itemtemplateList: rows(ItemTemplateInfo, ...items) } })
  tips = new TipsManager()
})

/** Messages on the screen, from the lowest to the highest. */
const floats = () =>
  managerHub.uiManager.layer3.children
    .map(node => ({ text: (node.childByName('label') as Label).text, top: node.y, middle: node.x + node.width / 2 }))
    .sort((a, b) => b.top - a.top)

test('five messages float above one another, wait for their prefab, and go by themselves', () => {
  for (let i = 1; i <= 6; i++) tips.showFloatTip(`${i}`)
  screen.services.step(1, 5000)
  expect(floats()).toEqual([])
  screen.arrive(FLOAT, prefab)
  screen.services.step(1)
  expect(floats().map(({ text }) => text)).toEqual(['6', '5', '4', '3', '2'])
  expect(new Set(floats().map(({ middle }) => Math.round(middle)))).toEqual(new Set([360]))
  screen.services.step(60)
  expect(floats()).toEqual([])
  // Out of the pool, a message takes the width of its new text.
  tips.showFloatTip('一条长得多的消息')
  screen.services.step(1)
  expect(managerHub.uiManager.layer3.childAt(0)!.height).toBeLessThan(60)
})

test('a question silenced today is answered at once, and asked again tomorrow', () => {
  const open = vi.spyOn(managerHub.uiManager, 'showPanel').mockImplementation(() => {})
  const yes = vi.fn()
  const ask = () => tips.showDialogTip('打吗？', yes, null, screen, 0, 1)
  dataHub.selfPlayerInfo.userId = 7
  dataHub.systemDateInfo.setSystemTime(new Date(2026, 4, 3, 12).getTime() / 1000)
  ask()
  AlertType.saveAlert(1)
  ask()
  expect([open.mock.calls.length, yes.mock.calls.length]).toEqual([1, 1])
  dataHub.systemDateInfo.setSystemTime(new Date(2026, 4, 4, 12).getTime() / 1000)
  ask()
  expect([open.mock.calls.length, yes.mock.calls.length]).toEqual([2, 1])
})

test('each item opens the tip of its kind, under an id of its own', () => {
  const opened: string[] = []
  vi.spyOn(managerHub.uiManager, 'showPanel').mockImplementation(id => {
    opened.push(configHub.panelInfoList.getPanelInfo(id)!.panelClass)
  })
  const tip = (id: number, held: boolean, isBag = false) => {
    const item = new ItemInfo()
    item.setTempId(id)
    vi.spyOn(item, 'getBagType').mockReturnValue(held ? 1 : 0)
    tips.showItemTip(item, { isBag })
    return opened.pop()
  }
  const panels = [
    tip(31, true),
    tip(501, true),
    tip(501, false),
    tip(312, false, true),
    tip(312, true, true),
    tip(309, true, true),
  ]
  expect(panels).toEqual([
    'GemTipPanel',
    'ItemBatchPreviewUseTip',
    'ItemBatchPreviewTip',
    'ItemBatchUseTip',
    'ItemTip',
    'ItemBatchUseTip',
  ])
  expect([tip(1, true), tip(2, true), tip(2, false), tip(3, true)]).toEqual([
    'ItemUseTip',
    'ItemBatchUseTip',
    'ItemTip',
    'ItemTip',
  ])
  for (const [last, next] of [
    [20000, 20001],
    [20200, 20209],
    [20999, 20000],
  ]) {
    tips.itemTipTempPanelId = last
    tip(1, true)
    expect(tips.itemTipTempPanelId).toBe(next)
  }
})
