import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { Stamps } from '#engine/services'
import { startSettings } from '#engine/startSettings'
import { managerHub } from '#hubs'

/** What the server has: the release that runs here, another one, or no answer. */
type Release = 'same' | 'new' | 'unknown'

/** Milliseconds. A silent line takes long to fail. */
const PATIENCE = 2000

/** Is what runs here still what the server has? Asked when something has failed or the server was away, never at the start. */
export function askForRelease(done: (release: Release) => void): void {
  const { http, loader } = platform
  // A shell brings the files with it.
  if (!loader.basePath) {
    done('unknown')
    return
  }
  http.get(loader.resolve(startSettings.stamps), 'json', stamps => {
    if (!stamps) done('unknown')
    else done(loader.hasStamps(stamps as Stamps) ? 'same' : 'new')
  })
}

export function offerToReload(): void {
  managerHub.tipsManager.showDialogTip2({
    desc: '游戏已更新，请重新进入',
    btn1Text: text(SharedText.enterAgain),
    onBtn1Click: () => managerHub.sdkApi.onRebootGame(),
    type: 1,
    isZTop: true,
  })
}

/** Offers to start the game anew when the server has another release. Whoever waits for `otherwise` hears of it soon, once. */
export function offerNewRelease(otherwise: (release: Release) => void = () => {}): void {
  let isTold = false
  const tell = (release: Release) => {
    if (!isTold) otherwise(release)
    isTold = true
  }
  platform.timer.once(PATIENCE, tell, tell, ['unknown'])
  askForRelease(release => {
    platform.timer.clear(tell, tell)
    if (release !== 'new') {
      tell(release)
      return
    }
    offerToReload()
  })
}
