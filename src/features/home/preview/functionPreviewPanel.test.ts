import { beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { AwardTemplateInfo } from '#config/items/awardTemplateList'
import { ItemTemplateInfo } from '#config/items/itemTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { Label, Node2D } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { testScreen } from '#testing/testScreen'
import { loadViews, settle } from '#testing/testViews'
import itemView from '#ui/cells/item.view'
import type { FunctionPreviewPanel } from './functionPreviewPanel'
import view from './functionPreviewPanel.view'
import { FunctionPreviewTemplateInfo } from './functionPreviewTemplateList'
import { FuncPreviewMessage } from './messages'
import { panels } from './panels'

const SYSTEMS = [
  { id: 1, panelId: P.leaderCopyMainPanel, open_gate: 50 },
  { id: 2, panelId: P.talentMainPanel, open_gate: 10 },
  { id: 3, panelId: P.mineMainPanel, open_gate: 90, open_days: 3 },
  { id: 4, panelId: P.heroUpgradePanel, open_gate: 20 },
  { id: 5, panelId: P.elfMainPanel, open_gate: 80, vip: 2 },
]

// Loads the panel's class in advance, so that the tests need not wait for it.
beforeAll(() => panels.FunctionPreviewPanel())

let screen: ReturnType<typeof testScreen>
beforeEach(async () => {
  screen = testScreen({
    panels,
    tables: {
      systemOpenTemplateList: rows(SystemOpenTemplateInfo, ...SYSTEMS),
      functionPreviewTemplateList: rows(
        FunctionPreviewTemplateInfo,
        ...SYSTEMS.map(({ id }) => ({ index: id, openTempId: id, iconPath: 'icons', awardList: '1' })),
      ),
      awardTemplateList: rows(AwardTemplateInfo, { id: 1, item_id: 7, amount: 20 }),
      itemtemplateList: rows(ItemTemplateInfo, { id: 7 }),
      figureTemplateList: rows(FigureTemplateInfo, { id: 510002, path: 'resources/res/spine/510002.lh' }),
    },
  })
  loadViews(screen, view, itemView)
  dataHub.selfPlayerInfo.currentGateId = 60
  dataHub.serverOpenTime = dataHub.serverOpenDay = 1
  managerHub.yuyanbaoManager.getDescript = (...parts) => parts.join(' ')
  managerHub.uiManager.showPanel(P.functionPreviewPanel)
  await settle(screen, 12)
})

const panel = () => managerHub.uiManager.getPanel(P.functionPreviewPanel) as FunctionPreviewPanel
const row = (place: number) => panel().getChildByName('itemList', 'List').getItemByIndex(place)!
const look = (node: Node2D) => {
  const label = node.find('openLabel') as Label
  const marks = ['jijiangkaiqi', 'dianjiqianwang', 'gou', 'blackBg'].filter(name => node.find(name)!.visible)
  return [label.text, label.color.toString(16), ...marks, ...(label.childCount ? ['effect'] : [])].join(', ')
}

test('what waits to be claimed comes first, then what the player will reach; claimed ones end the list', async () => {
  screen.receive(FuncPreviewMessage, { claimed: 0b10 })
  await settle(screen)
  expect([0, 1, 2, 3, 4].map(place => look(row(place).component!))).toEqual([
    '10000962 20, 2c6b00, dianjiqianwang, effect',
    '10000962 50, 2c6b00, dianjiqianwang, effect',
    '10001531 80 2 , ff0000, jijiangkaiqi',
    '10000961 90 3, ff0000, jijiangkaiqi',
    '10000962 10, 7b4921, dianjiqianwang, gou, blackBg',
  ])
})

test('a tap claims the award of an open system and tells about that of a closed one', async () => {
  const tip = vi.fn()
  managerHub.tipsManager.showItemTip = tip
  screen.receive(FuncPreviewMessage, { claimed: 0b10 })
  await settle(screen)
  for (const place of [0, 2, 4]) row(place).onGridCanGet()
  expect([screen.sent.map(({ payload }) => [...payload]), tip.mock.calls.length]).toEqual([[[4]], 1])
})

test('a tap leads to the system, on its own way where it has one', () => {
  const show = vi.spyOn(managerHub.uiManager, 'showPanel').mockImplementation(() => {})
  for (const place of [0, 1, 2, 3]) row(place).goHandler()
  const noParams = [0, 0, 0, 0]
  expect(show.mock.calls).toEqual([
    [P.talentMainPanel, [1, 101]],
    [P.heroMainPanel, noParams],
    // Without a run, the choice of the squad opens.
    [P.leaderCopySelectTeamPanel, noParams],
  ])
})
