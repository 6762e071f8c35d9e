import { expect, test, vi } from 'vitest'
import { nameOfPanel, shownPanels } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { allTables } from '../../../content/tables'

// Menu icons, tasks, ways to get an item, modes and the shortcuts of the fail screen all keep their jump links in tables.

const LINK = /1\$[1-9]\d*\$\d+\$[^$"]*(\$-?\d+){4,6}/g
const withoutCaption = (link: string) => link.replace(/^(1\$\d+\$\d+\$)[^$]*/, (_, head) => `${head}0`)
/** Only their menu icons lead to these, and are hidden while there is nothing to offer. */
const offers: number[] = [PanelId.firstRechargePanel, PanelId.timeLimitGiftPanel, PanelId.heroTehuiPanel, PanelId.wenJuanStar]
const linksIn = (rows: unknown) => JSON.stringify(rows).match(LINK)?.map(withoutCaption) ?? []
const { iconTemplateList, ...otherTables } = allTables
const iconLinks = linksIn(iconTemplateList).filter(link => !offers.includes(Number(link.split('$')[1])))
const links = [...new Set([...iconLinks, ...linksIn(otherTables)])]

test.each(['showcase', 'new'] as const)(
  'each link of the tables leads the %s account to a screen or says why not',
  async account => {
    const client = await screenClient({ account })
    const { triggerManager, tipsManager, uiManager } = managerHub
    const said = vi.spyOn(tipsManager, 'showFloatTip')
    const dead: string[] = []
    for (const link of links) {
      uiManager.closeAllPanel()
      uiManager.showPanel(PanelId.fightPanel)
      await client.run(100)
      said.mockClear()
      triggerManager.doTriggerByStr(link)
      await client.run()
      const [front] = shownPanels()
      const isThere = front.getPanelId() !== PanelId.fightPanel || link.startsWith(`1$${PanelId.fightPanel}$`)
      if (!isThere && said.mock.calls.length === 0) dead.push(`${link} stays in ${nameOfPanel(front)}`)
    }
    expect(links.length).toBeGreaterThan(50)
    expect(dead).toEqual([])
  },
)
