import { reportError } from '#core/errorHook'
import { usePlatform } from '#core/platform'
import { type Node2D, stage, startSettings } from '#engine'
import { createBrowserServices } from '#engine/browser/index'
import { openScreen, TooOldError } from '#engine/view/screen'
import * as hubs from '#hubs'
import { CellMaker } from '#ui/kit/cellMaker'
import { runScripts } from './screen/pageScripts'
import { plainScreen } from './screen/plainScreen'
import { SDKManager } from './sdk/sdkManager'
import { Driver } from './start/driver'

// The page's own start. In a function: while a module awaits at its top level, WebKit lets imports of the others resolve too early.

/** Milliseconds on view after which a lost graphics context may never come back, and between two looks from then on. */
const LOST = { wait: 5000, look: 500 }

const splash = document.getElementById('splash')!
const game = document.getElementById('game')!
async function start(): Promise<void> {
  const services = createBrowserServices()
  const { loader } = services
  usePlatform(services)
  game.classList.toggle('shell', services.device.isShell || services.device.isMiniGame)
  stage.report = reportError
  // Loads this script while the device opens its screen and the server is asked. The code that needs it is told of a failure.
  runScripts('gameStart').catch(() => {})
  const screen = await openScreen(stage, game, loader).catch(error => {
    // After any other failure the page still offers to load it again.
    if (error instanceof TooOldError) {
      splash.textContent = splash.dataset.unable!
      splash.classList.add('unable')
    }
    throw error
  })
  screen.run(services.frame)
  const { timer } = services
  const showLoss = () => {
    splash.classList.toggle('lost', screen.isLost)
    if (screen.isLost) timer.once(LOST.look, splash, showLoss)
  }
  screen.canvas.addEventListener('webglcontextlost', () => timer.once(LOST.wait, splash, showLoss))
  const uncover = (view: Node2D) => {
    const isDrawn = () => setTimeout(() => splash.classList.add('done'), startSettings.splash - performance.now())
    screen.receive(view, 'window')
    // Waits for two frames: the view is drawn right after this, but the next frame of the clock may come before that.
    screen.whenArrived(() => timer.frameOnce(2, splash, isDrawn))
  }
  const parts = plainScreen({ shown: uncover, runScripts })
  screen.fillWindows = CellMaker.fillWindows
  /** What lies beside the game on broad screens comes after all that the game needs. */
  const prepare = async () => {
    loader.readPack(startSettings.descriptions)
    await parts.prepare()
    parts.uiManager.startLoadingAhead()
    import('./screen/rehearse').then(({ rehearse }) => rehearse()).catch(reportError)
    const picture = new URL(loader.resolve('resources/ui/outPic/nightCamp.png'), document.baseURI)
    game.style.setProperty('--sides', `url("${picture}")`)
    game.classList.add('painted')
  }
  new Driver({ ...parts, prepare }).onStart()
  if (import.meta.env.MODE !== 'production') {
    // Without a real shell the game is played from the console and by browser tests too: `game.managerHub.uiManager.showPanel(20)`.
    const page = globalThis as Record<string, unknown>
    if (SDKManager.isTest || 'standInShell' in globalThis) page.game = hubs
    page.loadNodePaths = () => import('./dev/nodePaths')
    page.loadGaps = () => import('./dev/gaps')
    // Test builds have pages for developers beside the game: F2, or "?dev" in the address.
    const toggle = async () => (await import('./dev/devPages')).toggleDevPages()
    addEventListener('keydown', event => event.key === 'F2' && toggle())
    if (new URLSearchParams(location.search).has('dev')) toggle()
  }
}

start()
