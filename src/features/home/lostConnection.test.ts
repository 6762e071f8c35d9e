import { expect, test } from 'vitest'
import { VideoConst } from '#battle/replay/videoConst.table'
import type { PanelName } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { dataHub, managerHub } from '#hubs'
import { type ScreenClient, screenClient } from '#testing/screenClient'

/** Closes the offers that a new log-in has laid over the screen. */
async function closeGreetings(client: ScreenClient): Promise<void> {
  while (!['skipGatePanel', 'fightPanel'].includes(client.panels[0])) {
    managerHub.uiManager.closePanel(PanelId[client.panels[0] as PanelName])
    await client.run()
  }
}

test('a skip and a claim that are lost with the connection cost nothing and can be made again', async () => {
  const client = await screenClient()
  await client.command('gate', { gate: 250 })
  await client.tap('fightPanel:skipBtn')
  await client.loseConnection(() => client.tap('skipGatePanel:sureBtn'))
  await closeGreetings(client)
  await client.tap('skipGatePanel:sureBtn')
  await client.shown('skipResultPanel')
  await client.closeAll()

  await client.tap('down/dialogBtn')
  await client.loseConnection(() => client.tap('onHookPanel:btn2'))
  await closeGreetings(client)
  expect(client.text('fightPanel:down/dialogBtn')).toMatch(/^05:0/)
  await client.tap('down/dialogBtn')
  await client.tap('onHookPanel:btn2')
  await client.shown('getItemPanel')
})

test('after a lost connection in a replay or in the hub the player can go on', async () => {
  const client = await screenClient()
  await client.command('replay', { type: VideoConst.Video_Type4, win: false })
  await client.shown('videoFightPanel')
  await client.loseConnection()
  await client.shown('failStateReplayPanel')
  await client.closeAll()
  const { sceneInfo } = managerHub.moduleControllers.gateSceneController!
  expect([client.isShown('videoFightPanel:btnLayer'), dataHub.activityInfo.isShowFightVideo, sceneInfo.showState]).toEqual([
    false,
    false,
    true,
  ])

  await client.loseConnection(() => client.tap('mainMenu:down/icon6'))
  await client.closeAll()
  await client.tap('mainMenu:down/icon1')
  await client.tap('mainMenu:down/icon6')
  await client.shown('copyMainPanel')
  await client.run()
  expect(client.text('itemListView/~首领讨伐/propressLayer/timeLabel')).toMatch(/小时/)
})
