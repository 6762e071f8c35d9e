import { reportError } from '#core/errorHook'
import { usePlatform } from '#core/platform'
import { stage, startSettings } from '#engine'
import { createBrowserServices } from '#engine/browser/index'
import { openScreen } from '#engine/view/screen'
import * as hubs from '#hubs'
import { plainScreen } from './screen/plainScreen'
import { SDKManager } from './sdk/sdkManager'
import { Driver } from './start/driver'

// The page's own start.

const splash = document.getElementById('splash')!
const services = await createBrowserServices()
usePlatform(services)
stage.report = reportError
const screen = await openScreen(stage, document.getElementById('game')!, services.loader).catch(error => {
  splash.textContent = splash.dataset.tooOld!
  throw error
})
screen.run(services.frame)
setTimeout(() => splash.classList.add('done'), startSettings.splash - performance.now())
new Driver(plainScreen()).onStart()
if (import.meta.env.MODE !== 'production') {
  // Without a real shell the game is played from the console and by browser tests too: `game.managerHub.uiManager.showPanel(20)`.
  if (SDKManager.isTest || 'standInShell' in globalThis) Object.assign(globalThis, { game: hubs })
  Object.assign(globalThis, { loadNodePaths: () => import('./dev/nodePaths') })
  // Test builds have pages for developers beside the game: F2, or "?dev" in the address.
  const toggle = async () => (await import('./dev/devPages')).toggleDevPages()
  addEventListener('keydown', event => event.key === 'F2' && toggle())
  if (new URLSearchParams(location.search).has('dev')) toggle()
}
