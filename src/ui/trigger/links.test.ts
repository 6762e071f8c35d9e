import { expect, test, vi } from 'vitest'
import { nameOfPanel, shownPanels } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import type { TemplateListName } from '#config/templates/templateLists.table'
import { allTables } from '#content/tables/index'
import { FunctionPreviewListItem } from '#features/home/preview/previewItem'
import { TaskCondition } from '#features/profile/mission/taskCondition.table'
import { configHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'

type Row = Record<string, unknown>

/** Everything in the tables that leads to a screen: where its links stand, and which rows may do without. */
const KINDS: readonly (readonly [kind: string, table: TemplateListName, field: string, needsNone?: (row: Row) => boolean])[] = [
  ['menu icon', 'iconTemplateList', 'trigger'],
  ['mode or shortcut after a loss', 'copyTypeTemplateList', 'trigger'],
  [
    'task',
    'taskTemplateList',
    'completeHandlers',
    row => row.condition === TaskCondition.logIn || row.condition === TaskCondition.share,
  ],
  ['way to an item', 'itemtemplateList', 'get_deploy', row => !row.get_deploy],
  ['use of an item', 'itemtemplateList', 'deploy_event', row => !row.deploy_event],
]

/** Each link once, without its caption, which says nothing about where it leads. */
const links = new Map(
  KINDS.flatMap(([kind, table, field, needsNone]) =>
    (allTables[table]!.rows as Row[])
      .filter(row => !needsNone?.(row))
      .flatMap(row => String(row[field]).split('|'))
      .map(link => [link.replace(/^(\d+\$\d+\$\d+\$)[^$]*/, '$10'), kind] as const),
  ),
)

/** Offers that have no icon while there is nothing to offer. A link to them opens nothing then, and says nothing. */
const NO_OFFER: number[] = [PanelId.timeLimitGiftPanel, PanelId.heroTehuiPanel, PanelId.wenJuanStar]
const offers = { new: NO_OFFER, showcase: [...NO_OFFER, PanelId.firstRechargePanel] }

/** Panels in place of which a question opens once a day, whether to take part. */
const before: Record<number, number> = { [PanelId.farmMainPanel]: PanelId.farmPopPanel }

test.each(['showcase', 'new'] as const)('each link opens its screen for the %s account, or says why not', async account => {
  const client = await screenClient({ account })
  const { triggerManager, tipsManager, uiManager } = managerHub
  const said = vi.spyOn(tipsManager, 'showFloatTip')
  const dead: string[] = []

  /** A `panelId` of 0 stands for any panel, where it depends on the player. */
  async function follow(link: string, panelId: number, go: () => void): Promise<void> {
    uiManager.closeAllPanel()
    uiManager.showPanel(PanelId.fightPanel)
    await client.run(100)
    said.mockClear()
    go()
    await client.run()
    const open = shownPanels().map(panel => panel.getPanelId())
    const isThere = panelId ? open.includes(panelId) || open.includes(before[panelId]) : open[0] !== PanelId.fightPanel
    if (!isThere && said.mock.calls.length === 0) dead.push(`${link} leads to ${nameOfPanel(shownPanels()[0])}`)
  }

  for (const [link, kind] of links) {
    const panelId = Number(link.split('$')[1])
    if (!offers[account].includes(panelId)) await follow(`${kind} ${link}`, panelId, () => triggerManager.doTriggerByStr(link))
  }
  for (const row of configHub.functionPreviewTemplateList.getTotleList())
    await follow(`function preview ${row.index}`, 0, () => new FunctionPreviewListItem(row).goHandler())
  expect(new Set(links.values()).size).toBe(KINDS.length)
  expect(dead).toEqual([])
})
