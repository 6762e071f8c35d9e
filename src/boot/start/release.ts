import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { Stamps } from '#engine/services'
import { startSettings } from '#engine/startSettings'
import { managerHub } from '#hubs'

/** What the server has: the release that runs here, another one, or no answer. */
type Release = 'same' | 'new' | 'unknown'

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

/** Offers to start the game anew when the server has another release. */
export function offerNewRelease(otherwise: (release: Release) => void = () => {}): void {
  askForRelease(release => {
    if (release !== 'new') {
      otherwise(release)
      return
    }
    managerHub.tipsManager.showDialogTip2({
      desc: '游戏已更新，请重新进入',
      btn1Text: text(SharedText.enterAgain),
      onBtn1Click: () => managerHub.sdkApi.onRebootGame(),
      type: 1,
      isZTop: true,
    })
  })
}
