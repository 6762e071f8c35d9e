import { pathOf, shownNodes } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { Image2D, Label, stage } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { ACCOUNTS } from '../screen/accounts'
import { infoValues } from '../screen/infoValues'
import { nodeClient } from '../screen/nodeClient'
import type { SteppedClient } from '../screen/steppedClient'

// After a change of account, a client must be like a fresh one. Both get the same player, from the same server.

type Look = ReadonlyMap<string, string>

/** The texts and pictures on the screen, by path. */
function screenLook(): Look {
  const looks = new Map<string, string>()
  for (const node of shownNodes(stage.root)) {
    const shows = node instanceof Label ? node.text : node instanceof Image2D ? node.skin : ''
    const path = pathOf(node)
    // Frames of animations and the battle's clock follow the moment, health bars the battle's chance.
    if (!shows || shows.includes('/spine/') || path.startsWith('sceneLayer/') || path.endsWith('fightMenu/top/timeLabel'))
      continue
    let key = path
    for (let i = 2; looks.has(key); i++) key = `${path} (${i})`
    looks.set(key, shows)
  }
  return looks
}

/** Logs in from the log-in view. Returns what the infos hold before the player comes, and what the main screen shows him. */
async function lookOf(client: SteppedClient, userName: string): Promise<{ empty: Look; screen: Look }> {
  client.isStrict = false
  const empty = infoValues()
  await client.logIn(userName)
  managerHub.uiManager.clearLoginOpenPanel()
  // A used client may still have to show these. A fresh one has none.
  dataHub.gains.clear()
  await client.closeAll()
  // Where this view was opened before, it asks for its records again after a log-in.
  for (const view of [PanelId.copyMainPanel, PanelId.fightPanel]) {
    managerHub.uiManager.showPanel(view)
    await client.run(500)
  }
  // The stage would win gates at moments that chance decides; then fading things need some time.
  managerHub.moduleControllers.gateSceneController?.gateController.stop()
  await client.run(3000)
  return { empty, screen: screenLook() }
}

/** Lets another player log in to a client that has been used. */
export async function handOver(client: SteppedClient) {
  const userName = dataHub.startInfo.userName === ACCOUNTS.new ? ACCOUNTS.showcase : ACCOUNTS.new
  managerHub.sdkApi.switchAccountCallback()
  await client.shown('startLoginPanel')
  const { services, frameMs, game } = client
  const world = { saved: client.saveWorld(), time: services.wallClock(), height: stage.height }
  const serverTime = game.clock.now
  return { userName, world, serverTime, storage: services.storage, frameMs, looks: await lookOf(client, userName) }
}

/** What differs from two fresh clients of that player. Where these differ from each other, it is chance or the time. */
export async function leftovers(
  { userName, world, serverTime, storage, frameMs, looks }: Awaited<ReturnType<typeof handOver>>,
  loadCode: () => Promise<void>,
): Promise<string[]> {
  const fresh: Awaited<ReturnType<typeof lookOf>>[] = []
  for (const seed of [1, 2]) {
    const { client, end } = nodeClient({ ...world, saved: structuredClone(world.saved), account: 'none', seed }, loadCode)
    Object.assign(client.services, { storage })
    client.frameMs = frameMs
    try {
      await client.start()
      // The days that were skipped are not part of the saved state.
      client.game.clock.set(serverTime)
      fresh.push(await lookOf(client, userName))
    } finally {
      await end()
    }
  }
  const [first, second] = fresh
  return (['empty', 'screen'] as const).flatMap(part => {
    const look = looks[part]
    return [...new Set([...look.keys(), ...first[part].keys()])].flatMap(path => {
      const [value, wanted] = [look.get(path), first[part].get(path)]
      if (value === wanted || wanted !== second[part].get(path)) return []
      return `${path} is ${value} after a change of account, and ${wanted} in a fresh client`
    })
  })
}
