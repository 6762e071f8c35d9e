import { expect, test, vi } from 'vitest'
import { EventType } from '#config/eventType.table'
import { PayType } from '#config/items/itemId.table'
import { seeded } from '#core/math/random'
import type { SocketListener, Sockets } from '#engine/services'
import { LeaderHurtRequest } from '#features/profile/mission/messages'
import { dataHub, managerHub } from '#hubs'
import { AccountHeartBeatMessage, AccountLoginMessage, GatePassResRequest } from '#net/messages'
import { heroesOf } from '#server/features/heroes/roster'
import { account } from '#server/features/profile/account'
import { playerFeature, profile } from '#server/features/profile/player'
import { cutFrames, frameOf } from '#server/game/wire'
import { testClient } from '#testing/testClient'
import type { DialogParams } from '../screen/screenParts'

vi.spyOn(console, 'log').mockImplementation(() => {})
vi.spyOn(console, 'error').mockImplementation(() => {})

/** A line that breaks after some frames, in one of the ways in which lines break; later it works again. */
function breakingLine(random: () => number, breaks: number) {
  const line = { breaks, left: 0, wire: (_: Sockets): Sockets => _ }
  const wait = () => {
    line.left = Math.floor(random() * 60)
  }
  wait()
  line.wire = (inner): Sockets => ({
    connect(url, listener) {
      let dead = false
      const broken = () => {
        if (dead) return true
        if (line.breaks === 0 || line.left-- > 0) return false
        dead = true
        line.breaks--
        wait()
        // Half of the time nobody notices until the heartbeats stay away.
        if (random() < 0.5) queueMicrotask(() => heard?.close())
        return true
      }
      let heard: SocketListener | null = listener
      const refused = line.breaks > 0 && random() < 0.2
      const socket = inner.connect(url, {
        open: () => (refused ? heard?.error() : heard?.open()),
        close: () => dead || heard?.close(),
        error: () => heard?.error(),
        message(data) {
          // The frames of one socket message may also come one by one, and the line may break between them.
          for (const { id, payload } of cutFrames(data)!) {
            if (refused || broken()) return
            const length = payload.length + 2
            heard?.message(Uint8Array.of(length & 255, length >> 8, id & 255, id >> 8, ...payload))
          }
        },
      })
      return {
        send: data => refused || broken() || socket.send(data),
        close: () => socket.close(),
        detach: () => {
          heard = null
          socket.detach()
        },
      }
    },
  })
  return line
}

const FIRST_GATE = 126
const WINS = 4
const GIFTS = [1201001, 1201002, 1203001]

/** Wins some gates, however long it takes, while the server hands out presents; then what client and server hold. */
async function play(line: ReturnType<typeof breakingLine>) {
  const world = await testClient({
    wire: line.wire,
    // The connection could not be made: the player presses the one button there is.
    onScreen: (_part, operation, [dialog]) => {
      if (operation !== 'showDialogTip2') return
      const { onBtn1Click, cbTarget } = dialog as DialogParams
      queueMicrotask(() => onBtn1Click!.call(cbTarget, {}))
    },
  })
  const { client, game } = world
  const player = () => game.find('tolve')!
  game.command(game.role('tolve', 1), 'gate', { gate: FIRST_GATE })
  await client.logIn()
  const { selfPlayerInfo } = dataHub
  const goal = FIRST_GATE + WINS
  for (let round = 0; round < 12 || selfPlayerInfo.currentGateId < goal || line.breaks > 0; round++) {
    game.command(player(), 'give', { item: GIFTS[round % 3], count: round + 1 })
    if (round === 6) game.command(player(), 'level', { level: 87 })
    if (selfPlayerInfo.currentGateId < goal) {
      dataHub.isSendBattleResult = true
      managerHub.commonMessageSender.sendGatePass()
    }
    // A fight takes a while; without an answer it is fought again after 15 seconds.
    const gate = selfPlayerInfo.currentGateId
    const end = client.services.frame.now + 15000
    await client.until(() => selfPlayerInfo.currentGateId > gate || client.services.frame.now > end)
    await client.run(4000)
  }
  await client.run(20000)
  return { client: mirror(), server: { gates: player().parts.gates, items: heldBy(player().parts.bag) } }
}

const heldBy = (bag: object) =>
  Object.values((bag as { items: Record<string, { tempId: number; count: number }> }).items)
    .map(({ tempId, count }) => [tempId, count])
    .sort()

const mirror = () => ({
  gate: dataHub.selfPlayerInfo.currentGateId,
  level: dataHub.selfPlayerInfo.userLevel,
  money: Object.values(PayType).map(type => dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(type)),
  items: [1201001, 1201002, 1203001].map(id => dataHub.itemInfoList.getItemCount(id)),
  heroes: dataHub.heroInfoList.getHeroCount(),
  online: managerHub.socketManager.isConnect,
  waiting: [dataHub.isLogin, dataHub.isAutoConnect, dataHub.isSendBattleResult, dataHub.loginOutType],
})

/** A logged-in client, and the dialogs that it has shown since. */
async function playing() {
  const dialogs: DialogParams[] = []
  const withdrawn: DialogParams[] = []
  const wire = {
    cut: () => {},
    close: () => {},
    lines: 0,
    isSilent: false,
    isRefused: false,
    refuse: (to: SocketListener) => to.error(),
  }
  const signs = new Set<unknown>()
  const world = await testClient({
    onScreen: (_part, operation, [dialog]) => {
      if (operation === 'showDialogTip2') dialogs.push(dialog as DialogParams)
      if (operation === 'withdraw') withdrawn.push(dialog as DialogParams)
      if (operation === 'showWait') signs.add(dialog)
    },
    wire: inner => ({
      connect(url, listener) {
        wire.lines++
        if (wire.isRefused) queueMicrotask(() => wire.refuse(listener))
        if (wire.isSilent || wire.isRefused) return { send() {}, close() {}, detach() {} }
        let dead = false
        wire.cut = () => {
          dead = true
        }
        wire.close = () => {
          dead = true
          listener.close()
        }
        const socket = inner.connect(url, { ...listener, message: data => dead || listener.message(data) })
        return { ...socket, send: data => dead || socket.send(data) }
      },
    }),
  })
  await world.client.logIn()
  const press = () => {
    const { onBtn1Click, cbTarget } = dialogs.pop()!
    onBtn1Click!.call(cbTarget, {})
  }
  return { ...world, dialogs, withdrawn, signs, wire, press, player: world.game.find('tolve')! }
}

test("a line that died in silence is soon replaced, and nothing is emptied, though the server's clock was set back", async () => {
  const { client, wire, game, player } = await playing()
  game.setTime(game.clock.now - 3_600_000)
  await client.run(100)
  const entered = vi.spyOn(managerHub.moduleControllers.startController, 'onLoginComplete')
  const emptied = vi.spyOn(dataHub, 'clear')
  wire.cut()
  game.command(player, 'level', { level: 90 })
  await client.run(16000)
  expect([wire.lines, dataHub.selfPlayerInfo.userLevel]).toEqual([2, 90])
  expect([entered, emptied].map(spy => spy.mock.calls.length)).toEqual([0, 0])
})

test('while files load, the game server has more time to answer, but not for ever', async () => {
  const { client, wire } = await playing()
  vi.spyOn(client.services.loader, 'patience', 'get').mockReturnValue(2)
  wire.cut()
  await client.run(20_000)
  expect(wire.lines).toBe(1)
  await client.run(15_000)
  expect(wire.lines).toBe(2)
})

test.each([
  [0, false],
  [3, false],
  [10, false],
  [40, true],
])('a server that closes the connection is back after %i s, and so is the player, who is asked: %s', async (away, isAsked) => {
  const { client, dialogs, signs, wire } = await playing()
  // The line may break at any time between two heartbeats.
  for (const moment of [0, 1200, 2400, 3600, 4800]) {
    await client.run(10_000 + moment)
    dialogs.length = 0
    signs.clear()
    wire.isRefused = away > 0
    wire.close()
    await client.run(away * 1000)
    wire.isRefused = false
    await client.run(isAsked ? 16_000 : 6000)
    expect([managerHub.socketManager.isConnect, dialogs.length > 0]).toEqual([true, isAsked])
    if (away > 0) expect(signs).toContain('正在连接服务器…')
  }
})

test.each(['is away', 'hangs up', 'hangs up after a word'])('a server that %s is asked ever more seldom', async how => {
  const { client, dialogs, wire } = await playing()
  if (how !== 'is away')
    wire.refuse = listener => {
      listener.open()
      if (how === 'hangs up') return listener.close()
      listener.message(frameOf(AccountLoginMessage, {}))
      client.services.timer.once(100, listener, listener.close)
    }
  wire.isRefused = true
  wire.cut()
  await client.run(15_000)
  const attempts = wire.lines
  await client.run(120_000)
  expect(wire.lines - attempts).toBeLessThan(20)
  expect(dialogs).not.toHaveLength(0)
  wire.isRefused = false
  await client.run(15_500)
  expect(managerHub.socketManager.isConnect).toBe(true)
})

test('where the server marks only the end of the first log-in, later ones are soon over, and a gate won meanwhile counts once', async () => {
  const { client, game, player, wire } = await playing()
  const end = vi.spyOn(account.login!, 'end').mockImplementation(() => {})
  // Heartbeats are answered while the server still looks for the player.
  wire.isRefused = true
  wire.refuse = listener => {
    listener.open()
    listener.message(frameOf(AccountHeartBeatMessage, {}))
  }
  wire.close()
  await client.until(() => dataHub.isResuming)
  await client.run(100)
  const isSearching = dataHub.isResuming
  wire.isRefused = false
  managerHub.moduleControllers.startController.connectSocket()
  await client.until(() => managerHub.socketManager.isConnect)
  dataHub.isSendBattleResult = true
  managerHub.commonMessageSender.sendGatePass()
  await client.run(1000)
  end.mockRestore()
  expect([isSearching, dataHub.isResuming, game.script.received(GatePassResRequest).length]).toEqual([true, false, 1])
  // The player's record may also come during play.
  dataHub.isSendBattleResult = true
  managerHub.commonMessageSender.sendGatePass()
  playerFeature.login!.player!(player)
  await client.run(1000)
  expect(game.script.received(GatePassResRequest).length).toBe(2)
})

test('nothing stays of a role that the server has lost and made anew', async () => {
  const { client, player, wire } = await playing()
  const heroes = heroesOf(player)
  for (const id of Object.keys(heroes).slice(1)) delete heroes[Number(id)]
  profile(player).created++
  wire.close()
  await client.run(6000)
  expect([dataHub.isLogin, dataHub.heroInfoList.getHeroCount()]).toEqual([false, 1])
})

test('a connection that the server ends without a reason is replaced, and nobody is asked', async () => {
  const { client, dialogs, player, wire } = await playing()
  player.link!.kick(0)
  await client.run(6000)
  expect([wire.lines, managerHub.socketManager.isConnect, dialogs]).toEqual([2, true, []])
})

test('a line that dies and takes no new connection is told within half a minute', async () => {
  const { client, dialogs, wire } = await playing()
  wire.isSilent = true
  wire.cut()
  await client.run(30000)
  expect(dialogs.map(({ desc }) => desc)).toEqual(['10000167'])
})

test.each([
  [1, '10000164'],
  [2, '10000167'],
  [3, '10000859'],
  [4, '10000165'],
  [7, '10000166'],
])('the server sends the player away for reason %d', async (reason, text) => {
  const { client, dialogs, press, player, wire } = await playing()
  const { sdkApi } = managerHub
  const calls: string[] = []
  for (const way of ['onRebootGame', 'onExitGame'] as const) vi.spyOn(sdkApi, way).mockImplementation(() => void calls.push(way))
  player.link!.kick(reason)
  await client.until(() => dialogs.length > 0)
  await client.run(30000)
  expect([dialogs[0].desc, wire.lines]).toEqual([text, 1])
  press()
  expect(dataHub.loginOutType).toBe(0)
  if (reason === 1) {
    expect(dataHub.selfPlayerInfo.userId).toBeUndefined()
    await client.until(() => !dataHub.isLogin)
    expect(dataHub.selfPlayerInfo.userId).toBe(player.id)
    return
  }
  expect(calls).toEqual([reason === 4 ? 'onExitGame' : 'onRebootGame'])
  // A host that does nothing: the player comes back, once.
  await client.run(4500)
  expect(wire.lines).toBe(1)
  await client.run(20_000)
  expect([wire.lines, managerHub.socketManager.isConnect]).toEqual([2, true])
})

test('a player who has no role any more chooses a server, as soon as there is a list of them', async () => {
  const { client, dialogs, withdrawn, press, player } = await playing()
  const shown = vi.spyOn(managerHub.moduleControllers.startController, 'loadServerList')
  player.link!.kick(3)
  await client.until(() => dialogs.length > 0)
  dataHub.selfPlayerInfo.createRoleTime = undefined
  press()
  await client.until(() => dialogs.length > 0)
  expect(dialogs[0].desc).toBe('10000167')
  press()
  expect(shown).toHaveBeenCalledTimes(2)
  // The list may come late, when the player has been asked again.
  await client.until(() => dialogs.length > 0)
  dataHub.startInfo.event(EventType.Server_List_Data_Complete)
  expect(withdrawn).toEqual(dialogs)
})

test('a won chapter whose answer was lost is reported again, but not for another account', async () => {
  const { client, wire, game } = await playing()
  game.script.ignore(GatePassResRequest)
  const wins = () => game.script.received(GatePassResRequest).length
  dataHub.isSendBattleResult = true
  managerHub.commonMessageSender.sendGatePass()
  wire.cut()
  await client.run(20000)
  expect([wins(), dataHub.isSendBattleResult]).toEqual([2, false])
  dataHub.isSendBattleResult = true
  managerHub.reLogin()
  await client.logIn('other')
  await client.run(1000)
  expect(wins()).toBe(2)
})

test('wherever the line breaks, the player ends with the same', async () => {
  const calm = await play(breakingLine(seeded(0), 0))
  expect(calm.client).toMatchObject({ gate: FIRST_GATE + WINS, level: 87 })
  for (let seed = 1; seed <= 50; seed++) {
    const random = seeded(seed)
    expect((await play(breakingLine(random, 1 + Math.floor(random() * 4)))).client, `seed ${seed}`).toEqual(calm.client)
  }
})

test('a won chapter is not reported for the player who follows a reconnect', async () => {
  const { client, game } = await playing()
  game.script.ignore(GatePassResRequest)
  dataHub.isSendBattleResult = true
  managerHub.commonMessageSender.sendGatePass()
  await client.run(100)
  dataHub.startInfo.userName = 'other'
  managerHub.reConnect()
  await client.until(() => !dataHub.isLogin)
  await client.run(1000)
  expect([game.script.received(GatePassResRequest).length, dataHub.isSendBattleResult]).toEqual([1, false])
})

test("the leader's damage is capped at what its field holds", async () => {
  const { client, game } = await playing()
  managerHub.missionMessageSender.sendLeaderHurt(3e9)
  await client.run(100)
  expect(game.script.received(LeaderHurtRequest)).toEqual([{ damage: 2_147_483_647 }])
})
