import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import type { Stamps } from '#engine/services'
import { startSettings } from '#engine/startSettings'
import { RELEASE_ANSWER } from '#engine/waits'
import { managerHub } from '#hubs'
import { askSoon, type News } from '#net/askSoon'

/** What the server has: the release that runs here, another one, or no answer. */
type Release = 'same' | 'new' | 'unknown'

/** Asks whether the server still has this release. */
export function askForRelease(done: (release: Release, news: News) => void): void {
  const { loader } = platform
  const answer = (stamps: unknown, news: News) =>
    done(!stamps ? 'unknown' : loader.hasStamps(stamps as Stamps) ? 'same' : 'new', news)
  // This is the list beside the page: a CDN may have kept that of another release, which a fresh page would not bring.
  askSoon(startSettings.stamps, answer, RELEASE_ANSWER)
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

/** Offers to start the game anew if the server has another release. If not, or without a quick answer, calls `otherwise`. */
export function offerNewRelease(otherwise: (release: Release) => void = () => {}): void {
  askForRelease((release, news) => {
    if (release === 'new') offerToReload()
    else if (news !== 'late' && news !== 'never') otherwise(release)
  })
}
