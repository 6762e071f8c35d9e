import { once } from 'node:events'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { createServer, request } from 'node:http'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, describe, expect, test } from 'vitest'
import WebSocket from 'ws'
import { ItemId } from '#config/items/itemId.table'
import { countOf } from '../features/gear/bag'
import { listen } from '../game/listen'
import { signature } from '../signature'
import { loginFrame, TestClient, testWorld } from '../testing'
import type { World } from '../world'
import { type Listening, open, webServer } from './webServer'

let world: World & { lines: string[] }
let web: Listening
let base: string
let closeSockets: () => void
const pack = mkdtempSync(join(tmpdir(), 'pack-'))

beforeAll(async () => {
  mkdirSync(join(pack, 'resources/ui'), { recursive: true })
  writeFileSync(join(pack, 'resources/ui/a.lh'), '{}')
  writeFileSync(join(pack, 'secret.txt'), 'secret')
  world = await testWorld()
  // On a busy machine the first log-in takes seconds, after which the server would close the connection that the next request uses.
  const server = createServer({ keepAliveTimeout: 0 }, webServer({ ...world, pack }))
  closeSockets = listen(world.game, server)
  web = await open(server, '127.0.0.1', 0)
  base = `http://127.0.0.1:${web.port}`
})
afterAll(async () => {
  closeSockets()
  await web.close()
  rmSync(pack, { recursive: true })
})

const json = async (path: string) => (await fetch(base + path)).json()

/** Sends the path as it is, while `fetch` would tidy it first. */
const raw = (path: string, headers: Record<string, string> = {}, method = 'GET', body = '') =>
  new Promise<{ status: number; body: string }>((resolve, reject) => {
    const sent = request({ host: '127.0.0.1', port: web.port, path, headers, method }, async response => {
      let text = ''
      for await (const part of response) text += part
      resolve({ status: response.statusCode!, body: text })
    })
    sent.on('error', reject).end(body)
  })

test('the version check leads to the address that was called', async () => {
  expect(await json('/api/check_ver.php?sh_ver=1&sdkid=1&type=2&123')).toEqual({
    isShenhe: '0',
    configUrl: base,
    adminUrl: base,
    cdn: `${base}/`,
  })
})

test('behind a server that encrypts, all addresses are those that players see', async () => {
  const hidden = createServer(webServer({ ...world, pack, publicAddress: 'game.example:8443' }))
  const { port, close } = await open(hidden, '127.0.0.1', 0)
  const ask = async (path: string) => (await fetch(`http://127.0.0.1:${port}${path}`)).json()
  const base = 'https://game.example'
  expect(await ask('/api/check_ver.php')).toMatchObject({ configUrl: base, adminUrl: base, cdn: `${base}/` })
  expect((await ask('/game/login_standin.php?uid=mia')).data.asl[1].sl[0].ip).toBe('game.example:8443')
  await close()
})

test('a player who logs in gets credentials that the game server takes, and later its roles, the last one first', async () => {
  const { rs, data } = await json('/game/login_standin.php?uid=mia&gcid=1&0.5')
  expect(rs).toBe(1)
  expect(data.ls).toEqual([])
  expect(data.asl[1].sl[0]).toMatchObject({ sid: 1, p: '1', ip: `127.0.0.1:${web.port}` })
  const login = { time: data.time, sign: data.sign }
  new TestClient(world.game).logIn(data.un, 1, login)
  world.game.setTime(world.game.clock.now + 5000)
  new TestClient(world.game).logIn(data.un, 11, login)
  const again = await json(`/game/api/get_server.php?agent_id=2&user_name=${data.un}&0.5`)
  expect(again.data.ls.map((role: { aid: number; sid: number }) => [role.aid, role.sid])).toEqual([
    [2, 11],
    [1, 1],
  ])
  expect((await json('/game/login_standin.php?0.5')).rs).toBe(0)
})

test('resources keep their type, are not sent twice, and nothing else leaves the folder', async () => {
  const first = await fetch(`${base}/resources/ui/a.lh`)
  expect(first.headers.get('content-type')).toBe('application/json')
  const again = await fetch(`${base}/resources/ui/a.lh`, { headers: { 'If-None-Match': first.headers.get('etag')! } })
  expect(again.status).toBe(304)
  for (const path of ['/resources/../secret.txt', '/resources/..%2fsecret.txt', '/resources/%2e%2e/secret.txt', '/secret.txt'])
    expect([path, (await raw(path)).status]).toEqual([path, 404])
})

test('commands work from this machine alone', async () => {
  new TestClient(world.game).logIn()
  const type = { 'Content-Type': 'application/json' }
  const gold = () => countOf(world.game.find('tolve')!, 1201001)
  const takeTen = (headers: Record<string, string>) =>
    raw('/dev/take?account=tolve', headers, 'POST', '{"item":1201001,"count":10}')
  const before = gold()
  expect(await takeTen(type)).toEqual({ status: 200, body: '{"result":true}' })
  expect((await takeTen({ ...type, Host: 'elsewhere.example' })).status).toBe(403)
  expect((await takeTen({ 'Content-Type': 'text/plain' })).status).toBe(403)
  expect((await takeTen({ ...type, 'X-Forwarded-For': '192.0.2.1' })).status).toBe(403)
  expect((await raw('/dev/nothing', type, 'POST')).status).toBe(400)
  const push = await raw('/dev/push', type, 'POST', '{"message":"FloatTipsMessage","value":{"kind":1,"text":"你好"}}')
  expect(push).toEqual({ status: 200, body: '{"result":null}' })
  expect(gold()).toBe(before - 10)
})

test('a command for an account with several roles names the server', async () => {
  for (const server of [1, 11]) new TestClient(world.game).logIn('twice', server)
  const gold = () => [1, 11].map(server => countOf(world.game.find('twice', server)!, ItemId.MONEY_ITEMID_GOLD))
  const give = async (account: string) => {
    const body = JSON.stringify({ item: ItemId.MONEY_ITEMID_GOLD, count: 10 })
    return (await raw(`/dev/give?account=${account}`, { 'Content-Type': 'application/json' }, 'POST', body)).status
  }
  const [first, second] = gold()
  expect([await give('twice'), await give('twice&server=2'), gold()]).toEqual([400, 400, [first, second]])
  expect([await give('twice&server=11'), gold()]).toEqual([200, [first, second + 10]])
})

test('no request ends the server', async () => {
  for (const path of ['//', '//[', '*', '/%', '/resources/%', '/resources/%00'])
    expect([path, (await raw(path)).status >= 400]).toEqual([path, true])
  await new Promise(closed => {
    const socket = connect(web.port, '127.0.0.1').on('close', closed)
    const upgrade = 'GET / HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Protocol: x\r\n\r\n'
    socket.write(upgrade, () => socket.resetAndDestroy())
  })
  expect((await raw('/api/check_ver.php')).status).toBe(200)
})

test('a page of another site reaches neither log-in, payment nor socket', async () => {
  const other = 'https://elsewhere.example'
  expect((await raw('/game/login_standin.php?uid=mia', { Origin: other })).status).toBe(403)
  expect((await raw('/game/api/pay_standin.php', { Origin: other }, 'POST')).status).toBe(403)
  expect((await raw('/game/login_standin.php?uid=mia', { Origin: base })).status).toBe(200)
  const opens = (origin: string) =>
    new Promise(answer => {
      const socket = new WebSocket(`ws://127.0.0.1:${web.port}`, { origin })
      socket.on('open', () => answer(true)).on('error', () => answer(false))
    })
  expect([await opens(other), await opens(base)]).toEqual([false, true])
})

describe('a payment counts', () => {
  const gold = (account: string) => countOf(world.game.find(account)!, ItemId.MONEY_ITEMID_GOLD)
  const report = (account: string, time: number) =>
    `roleId=${world.game.find(account)!.id}&billNO=${time}_2_1_1001_0_${account}&payNum=600`
  const pay = async (headers: Record<string, string>, body: string) =>
    (await raw('/game/api/pay_standin.php', headers, 'POST', body)).status
  const newBrowser = async () => (await fetch(`${base}/api/check_ver.php`)).headers.get('set-cookie')!.split(';')[0]

  test('if it comes from the browser of its player', async () => {
    const [annas, bens] = [await newBrowser(), await newBrowser()]
    const socket = new WebSocket(`ws://127.0.0.1:${web.port}`, { headers: { Cookie: `other=1; ${annas}` } })
    await once(socket, 'open')
    socket.send(loginFrame('anna'))
    await once(socket, 'message')
    new TestClient(world.game).logIn('ben')
    const before = gold('anna')
    expect(await pay({}, report('anna', 1))).toBe(403)
    expect(await pay({ Cookie: bens }, report('anna', 1))).toBe(403)
    expect(await pay({ Cookie: annas }, report('ben', 1))).toBe(403)
    expect(gold('anna') - before).toBe(0)
    expect(await pay({ Cookie: annas }, report('anna', 1))).toBe(200)
    expect(gold('anna') - before).toBe(120)
    socket.close()
  })

  test('where a provider is connected, if he has signed it', async () => {
    const strict = createServer(webServer({ ...world, pack, payKey: 'key' }))
    const { port, close } = await open(strict, '127.0.0.1', 0)
    new TestClient(world.game).logIn('cleo')
    const send = async (sign: string, body: string) =>
      (await fetch(`http://127.0.0.1:${port}/game/api/pay_x.php`, { method: 'POST', headers: { 'X-Signature': sign }, body }))
        .status
    const [first, second] = [report('cleo', 1), report('cleo', 2)]
    expect(await send(signature('key', first), second)).toBe(403)
    expect(await send('é'.repeat(64), first)).toBe(403)
    expect(await send(signature('key', first), first)).toBe(200)
    const [nobodys, nothing] = ['roleId=1', report('cleo', 3).replace(/billNO=\w+/, '')]
    expect([await send(signature('key', nobodys), nobodys), await send(signature('key', nothing), nothing)]).toEqual([404, 400])

    // After a killed server, another new role may have the id of the one that has paid.
    const daras = `account=dara&serverId=1&${report('cleo', 4)}`
    const before = gold('cleo')
    expect(await send(signature('key', daras), daras)).toBe(404)
    expect(world.lines.at(-1)).toContain('4_2_1_1001_0_cleo')
    const { userName, time, sign } = world.realm.logIn('dara')
    new TestClient(world.game).logIn(userName, 1, { time, sign })
    const daraHad = gold(userName)
    expect(await send(signature('key', daras), daras)).toBe(200)
    expect([gold('cleo') - before, gold(userName) - daraHad]).toEqual([0, 120])
    await close()
  })
})

test('a report reaches the log without its control characters', async () => {
  await raw('/api/client_error_api.php', {}, 'POST', 'id=7&content=a%1B[2J%0D%C2%9Bb%0Aforged')
  expect(world.lines.at(-1)).toBe('client error of player 7: a[2Jb\n  forged')
})

test('a report may not grow without end, and what follows a longer one on its connection is answered', async () => {
  const report = async (length: number) =>
    (await raw('/api/client_error_api.php', {}, 'POST', `id=7&content=${'x'.repeat(length)}`)).status
  expect([await report(100), await report(1_000_000), await report(100)]).toEqual([200, 413, 200])
})
