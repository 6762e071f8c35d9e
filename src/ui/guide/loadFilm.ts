import { platform } from '#core/platform'
import { managerHub } from '#hubs'

/** Fetches a figure's file and its pictures, so that it shows from its first frame. Goes on without them after a while. */
export function loadFilm(path: string, patienceMs: number, goOn: () => void): void {
  const { loaderManager } = managerHub
  const sheet = path.replace(/\.lh$/, '.atlas')
  const owner = {}
  let isWaiting = true
  let missing = 2
  const stopWaiting = () => {
    if (isWaiting) goOn()
    isWaiting = false
  }
  const arrived = () => {
    if (--missing > 0) return
    platform.timer.clearAll(owner)
    stopWaiting()
    // Whoever plays it holds the files by now.
    loaderManager.removeLoader(path, arrived, owner)
    loaderManager.removeLoader(sheet, arrived, owner)
  }
  platform.timer.once(patienceMs, owner, stopWaiting)
  loaderManager.loadHierarchy(path, arrived, owner)
  loaderManager.loadSpriteSheet(sheet, arrived, owner)
}
