import { afterEach, describe, expect, test } from 'vitest'
import { WebSocket } from 'ws'
import { ByteBuffer } from '../../src/core/byteBuffer'
import type { Infer, Message } from '../../src/core/layout'
import { seeded } from '../../src/core/random'
import {
  AccountDisconnectMessage,
  AccountHeartBeatMessage,
  AccountHeartBeatRequest,
  AccountLoginMessage,
  AccountLoginRequest,
  LoginBinFinishMessage,
  SystemDateMessage,
} from '../../src/net/messages'
import { createWorld } from '../world'
import { Kick } from './link'
import { listen } from './listen'
import { cutFrames, type Frame, frameOf } from './wire'

const login = (userName = 'tolve', serverId = 1, more: Partial<Infer<typeof AccountLoginRequest>> = {}) =>
  frameOf(AccountLoginRequest, {
    ...{ serverId, userName, time: 0, sign: '', agentId: 2, isImei: '', orderMD5Type: '', deviceId: '', empty: '' },
    ...{ deviceType: '', inviteUser: 0, inviteServer: 0 },
    ...more,
  })

const noon = new Date(2026, 4, 3, 12).getTime()

function world() {
  const lines: string[] = []
  const made = createWorld({ now: () => noon, random: seeded(1), log: line => lines.push(line) })
  return { ...made, lines }
}

/** A client that only listens. */
function client(game: ReturnType<typeof world>['game']) {
  const frames: Frame[] = []
  let closed = false
  const link = game.accept({
    send: data => frames.push(...cutFrames(data)!),
    close: () => {
      closed = true
    },
  })
  const read = <T>(message: Message<T>) =>
    frames.filter(frame => frame.id === message.id).map(frame => message.read(new ByteBuffer(frame.payload)))
  return { link, frames, read, isClosed: () => closed }
}

describe('log-in', () => {
  test('is answered by the whole burst, from the clock to the end mark', () => {
    const { game } = world()
    const { link, frames, read } = client(game)
    link.receive(login())
    expect(frames[0].id).toBe(AccountLoginMessage.id)
    expect(read(SystemDateMessage)).toEqual([{ time: noon / 1000 }])
    expect(frames.at(-1)!.id).toBe(LoginBinFinishMessage.id)
  })

  test('a second log-in of the same role sends the first client away', () => {
    const { game } = world()
    const first = client(game)
    const second = client(game)
    first.link.receive(login())
    second.link.receive(login())
    expect(first.read(AccountDisconnectMessage)).toEqual([{ loginOutType: Kick.OtherLogin }])
    expect(game.find('tolve')!.link).toBe(second.link)
    first.link.receive(frameOf(AccountHeartBeatRequest, {}))
    expect(first.read(AccountHeartBeatMessage)).toEqual([])
  })

  test('names of the account server need its signature, closed servers let nobody in', () => {
    const { game, realm } = world()
    const { userName, time, sign } = realm.logIn('mia')
    const enter = (...args: Parameters<typeof login>) => {
      const { link, read } = client(game)
      link.receive(login(...args))
      return link.player?.account ?? read(AccountDisconnectMessage)[0].loginOutType
    }
    expect(enter(userName, 1, { time, sign })).toBe(userName)
    expect(enter(userName, 1, { time: time + 1, sign })).toBe(Kick.Restart)
    expect(enter(userName, 1)).toBe(Kick.Restart)
    expect(enter('tolve', 3)).toBe(Kick.Maintenance)
    expect(enter('tolve', 99)).toBe(Kick.Restart)
  })
})

test('whatever arrives, the next good request is answered', () => {
  const { game } = world()
  const { link, read } = client(game)
  link.receive(login())
  const next = seeded(7)
  const random = (n: number) => Math.floor(next() * n)
  const good = login('other')
  for (let i = 0; i < 2000; i++) {
    const bytes = random(2) ? good.slice(0, random(good.length)) : Uint8Array.from({ length: random(40) }, () => random(256))
    if (bytes.length) bytes[random(bytes.length)] ^= 1 << random(8)
    link.receive(bytes)
  }
  link.receive(login())
  const before = read(AccountHeartBeatMessage).length
  link.receive(frameOf(AccountHeartBeatRequest, {}))
  expect(read(AccountHeartBeatMessage).length).toBe(before + 1)
})

test('a script answers in place of a feature, ignores, and tells what came', async () => {
  const { game } = world()
  const { link, read } = client(game)
  link.receive(login())
  const beat = frameOf(AccountHeartBeatRequest, {})
  game.script.ignore(AccountHeartBeatRequest)
  link.receive(beat)
  expect(read(AccountHeartBeatMessage)).toHaveLength(0)
  game.script.restore(AccountHeartBeatRequest)
  game.script.answer(AccountHeartBeatRequest, player => player!.send(SystemDateMessage, { time: 5 }))
  const came = game.script.next(AccountHeartBeatRequest)
  link.receive(beat)
  link.receive(beat)
  await came
  expect(read(SystemDateMessage).at(-1)).toEqual({ time: 5 })
  expect(read(AccountHeartBeatMessage)).toHaveLength(1)
  expect(game.script.received(AccountLoginRequest)[0].userName).toBe('tolve')
})

test('the clock moves when told, and a new day is announced once', () => {
  const { game } = world()
  const { link, read } = client(game)
  link.receive(login())
  const midnight = new Date(2026, 4, 4).getTime()
  game.setTime(midnight + 1000)
  game.tick()
  const dates = read(SystemDateMessage).map(({ time }) => time)
  expect(new Set(dates)).toEqual(new Set([noon / 1000, midnight / 1000 + 1]))
})

describe('over the network', () => {
  const closing: (() => unknown)[] = []
  afterEach(() => Promise.all(closing.splice(0).map(close => close())))

  test('clients log in, are cut off, and a taken port is reported', async () => {
    const { game } = world()
    const listening = await listen(game, '127.0.0.1', 0)
    closing.push(listening.close)
    await expect(listen(game, '127.0.0.1', listening.port)).rejects.toThrow('EADDRINUSE')
    const socket = new WebSocket(`ws://127.0.0.1:${listening.port}`)
    await new Promise(resolve => socket.once('open', resolve))
    const answer = new Promise<Buffer>(resolve => socket.once('message', resolve))
    socket.send(login())
    expect(cutFrames(await answer)![0].id).toBe(AccountLoginMessage.id)
    const closed = new Promise(resolve => socket.once('close', resolve))
    game.find('tolve')!.drop()
    await closed
    expect(game.online).toEqual([])
  })
})
