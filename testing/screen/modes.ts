import type { PanelName } from '#boot/dev/nodePaths'
import { aimAt } from '#boot/dev/nodePaths'
import { managerHub } from '#hubs'
import type { ScreenClient } from '../screenClient'

const MOST_DRAGS = 8

/** Opens a mode from the main screen. The list of modes is dragged until the mode's card can be tapped. */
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

const inReplay = (client: ScreenClient) => client.isOpen('videoFightPanel') || client.isOpen('videoBossFightPanel')

/** Waits for a replay, and ends it like its skip button. */
export async function leaveReplay(client: ScreenClient): Promise<void> {
  await client.until(() => inReplay(client), 'a replay')
  await client.run()
  managerHub.moduleControllers.battleSceneController!.videoController.exitBattle()
  await client.until(() => !inReplay(client), 'the end of the replay')
}

/** Ends a replay, and waits for the screen that follows. */
export async function watchReplay(client: ScreenClient, next: PanelName): Promise<void> {
  await leaveReplay(client)
  await client.shown(next)
  await client.run()
}
