import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { Stamps } from '#engine/services'
import { startSettings } from '#engine/startSettings'
import { managerHub } from '#hubs'
import { askSoon } from '#net/askSoon'

/** What the server has: the release that runs here, another one, or no answer. */
type Release = 'same' | 'new' | 'unknown'

/** Milliseconds in which whoever waits for a window hears that it does not come. */
const PATIENCE = 2000

/**
 * Is what runs here still what the server has? Asked when something has failed or the server was away, never at the start. The answer
 * may come late, after an unknown one.
 */
export function askForRelease(done: (release: Release, isLate: boolean) => void): void {
  const { loader } = platform
  // A shell brings the files with it.
  if (!loader.basePath) {
    done('unknown', false)
    return
  }
  const answer = (stamps: unknown, isLate: boolean) =>
    done(!stamps ? 'unknown' : loader.hasStamps(stamps as Stamps) ? 'same' : 'new', isLate)
  askSoon(loader.resolve(startSettings.stamps), answer, PATIENCE)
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
  askForRelease((release, isLate) => {
    if (release === 'new') offerToReload()
    else if (!isLate) otherwise(release)
  })
}
