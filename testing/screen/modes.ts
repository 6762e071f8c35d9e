import type { PanelName } from '#boot/dev/nodePaths'
import { aimAt } from '#boot/dev/nodePaths'
import type { ScreenClient } from '../screenClient'

const MOST_DRAGS = 8

/** From the main screen through the hub of modes, whose list is dragged until the mode's card can be tapped. */
export async function enterMode(client: ScreenClient, title: string, panel: PanelName): Promise<void> {
  const card = `copyMainPanel:itemListView/~${title}`
  if (!client.isOpen('copyMainPanel')) await client.tap('mainMenu:down/icon6')
  await client.shown('copyMainPanel')
  await client.run()
  for (let drags = 0; drags < MOST_DRAGS && typeof aimAt(card) === 'string'; drags++)
    await client.drag('copyMainPanel:itemListView', { dy: -400 })
  await client.tap(card)
  await client.shown(panel)
  await client.run()
}
