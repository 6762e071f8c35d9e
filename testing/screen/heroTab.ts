import { PanelId } from '#config/panels/panelId.table'
import { managerHub } from '#hubs'
import type { ScreenClient } from '../screenClient'

const ENTRIES = { book: 'btn1', lineUp: 'btn2', bag: 'btn3', recommended: 'btn4' } as const

/** Taps from the main screen to the hero tab, and then on one of its buttons. */
export async function goToHeroes(client: ScreenClient, entry?: keyof typeof ENTRIES): Promise<void> {
  if (!client.isOpen('heroMainPanel')) await client.tap('mainMenu:down/icon3')
  await client.shown('heroMainPanel')
  if (entry) await client.tap(`heroMainPanel:entryLayer/${ENTRIES[entry]}`)
}

/** Continues through the hero bag to the screens of one hero, or to the panel that makes it from fragments. */
export async function goToHero(client: ScreenClient, name: string): Promise<void> {
  await goToHeroes(client, 'bag')
  await client.shown('heroBagPanel')
  const cell = `listview/~${name}`
  const list = client.node('listview')
  const isInReach = () =>
    client
      .cells('listview')
      .flat()
      .some(text => text.startsWith(name)) && client.node(cell).toStage(0, 200).y < list.toStage(0, list.height).y
  for (let page = 0; page < 20 && !isInReach(); page++) await client.drag('listview', { dy: -400 })
  await client.tap(cell)
}

/** Closes the offers that open above the present screen after a new log-in. */
export async function closeOffers(client: ScreenClient, screen: keyof typeof PanelId): Promise<void> {
  const { uiManager } = managerHub
  const offers = client.panels.slice(0, client.panels.indexOf(screen)) as (keyof typeof PanelId)[]
  uiManager.clearLoginOpenPanel()
  for (const name of offers) uiManager.closePanel(PanelId[name] as number)
  await client.run()
}
