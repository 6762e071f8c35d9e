import type { BrowserContext } from '@playwright/test'
import { enter } from '../../e2e/game'
import { shown } from '../../e2e/touch'
import { openGame } from '../game'
import type { Result } from './result'

/** A slow mobile connection: latency in milliseconds, speeds in bytes a second. */
const LINE = { latency: 150, downloadThroughput: 200_000, uploadThroughput: 200_000 }
const PATIENCE = 300_000
const QUIET_MS = 10_000
const MUSIC = /\/audio\/200\d\.mp3/

/** What a player must load on a slow connection at the first visit, and what a second visit still loads. */
export async function startSize(): Promise<Result[]> {
  const { page, close } = await openGame({ width: 360, height: 640, enter: async () => {} })
  const context = page.context()
  try {
    // Two new players, so that both visits show the same.
    const first = await visit(context, 'mia')
    await first.end()
    const second = await visit(context, 'leo')
    return [
      { name: 'from the address to the log-in view on a line of 1.6 Mbit/s', value: first.seconds, unit: 's' },
      {
        name: '  against the time that its bytes take',
        value: first.seconds / (first.login / LINE.downloadThroughput),
        unit: 'x',
      },
      { name: 'bytes on the wire until the log-in view takes taps', value: first.login / 2 ** 20, unit: 'MB', most: 1.2 },
      { name: '  script among them, packed', value: first.script / 1024, unit: 'KB', most: 350 },
      {
        name: "bytes until a new account's first fight runs, without music",
        value: first.fight / 2 ** 20,
        unit: 'MB',
        most: 4.5,
      },
      { name: 'bytes of a second visit until the fight runs', value: second.fight / 1024, unit: 'KB', most: 100 },
    ]
  } finally {
    await close()
  }
}

/** Runs in the page: whether both sides fight and the player can see them. */
function showsFight(): boolean {
  const scene = game.managerHub.moduleControllers.gateSceneController
  if (!scene?.sceneInfo.isBattleFighting) return false
  const views = [...scene.objController.getAllList().values()]
  return views.some(view => view.getObjInfo()?.isEnemy) && views.every(view => view.model?.getModel())
}

/** Measures the time from opening the address to a running fight. */
async function visit(context: BrowserContext, account: string) {
  const page = await context.newPage()
  page.setDefaultTimeout(PATIENCE)
  const devtools = await context.newCDPSession(page)
  const files = new Map<string, { url: string; bytes: number }>()
  let messages = 0
  let lastNews = 0
  devtools.on('Network.requestWillBeSent', ({ requestId, request }) => files.set(requestId, { url: request.url, bytes: 0 }))
  devtools.on('Network.dataReceived', ({ requestId, dataLength, encodedDataLength }) => {
    files.get(requestId)!.bytes += encodedDataLength || dataLength
  })
  // Includes the headers.
  devtools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    files.get(requestId)!.bytes = encodedDataLength
    // Files from the browser's cache do not count.
    if (encodedDataLength > 0) lastNews = performance.now()
  })
  devtools.on('Network.webSocketFrameReceived', ({ response }) => {
    messages += Buffer.byteLength(response.payloadData, 'base64')
  })
  const received = (which: (url: string) => boolean) =>
    [...files.values()].reduce((sum, { url, bytes }) => (which(url) ? sum + bytes : sum), 0)
  await devtools.send('Network.enable')
  await devtools.send('Network.emulateNetworkConditions', { offline: false, ...LINE })

  const start = performance.now()
  await page.goto('/')
  await shown(page, 'startLoginPanel')
  const seconds = (performance.now() - start) / 1000
  const login = received(() => true)
  const script = received(url => url.endsWith('.js'))
  await enter(page, account)
  await page.waitForFunction(showsFight)
  const fight = received(url => !MUSIC.test(url)) + messages
  if (process.env.FILES) {
    console.log(`${files.size} files, ${((performance.now() - start) / 1000).toFixed(1)} s`)
    for (const { url, bytes } of [...files.values()].sort((a, b) => b.bytes - a.bytes).slice(0, Number(process.env.FILES)))
      console.log(`${(bytes / 1024).toFixed(1).padStart(8)} KB ${url}`)
  }
  /** Waits until nothing more is loaded, then closes the page. */
  const end = async () => {
    while (performance.now() - lastNews < QUIET_MS) await page.waitForTimeout(QUIET_MS / 10)
    await page.close()
  }
  return { seconds, login, script, fight, end }
}
