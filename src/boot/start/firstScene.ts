import { platform } from '#core/platform'
import { configHub, dataHub, managerHub } from '#hubs'

/** After this time without a change a player taps again, which would begin another log-in. */
const UNNOTICED = 400
/** Milliseconds. */
const PATIENCE = 10_000
/** After this time the screens that show the files hold them themselves. */
const HOLD = 3000

/** The opening of a new player, and the map that the battle begins on. */
function firstFiles(): string[] {
  const gate = configHub.gateTemplateList.getListAfter(dataHub.selfPlayerInfo.currentGateId)
  const map = configHub.mapTemplateList.getInfo(gate?.[0].mapId ?? 0)
  return [...managerHub.newlyGuideManager.getOpeningFiles(), ...(map?.getPictures() ?? [])]
}

/** Fetches what the game begins with, which would otherwise show a white or a black screen first. Goes on in any case. */
export function loadFirstScene(goOn: () => void): void {
  const { hasScreen, loaderManager } = managerHub
  const files = hasScreen ? firstFiles() : []
  const owner = {}
  let missing = files.length
  // A second log-in may have entered the game meanwhile: nothing would hide the view again.
  const showWait = () => {
    if (dataHub.isFirstInit) managerHub.showLoadingView()
  }
  const enter = () => {
    platform.timer.clear(owner, showWait)
    platform.timer.clear(owner, enter)
    missing = 0
    goOn()
  }
  const arrived = () => {
    if (--missing === 0) enter()
  }
  if (missing === 0) {
    enter()
    return
  }
  platform.timer.once(UNNOTICED, owner, showWait)
  platform.timer.once(PATIENCE, owner, enter)
  platform.timer.once(PATIENCE + HOLD, owner, () => {
    for (const url of files) loaderManager.removeLoader(url, arrived, owner)
  })
  for (const url of files)
    if (url.endsWith('.lh')) loaderManager.loadHierarchy(url, arrived, owner)
    else if (url.endsWith('.atlas')) loaderManager.loadSpriteSheet(url, arrived, owner)
    else loaderManager.loadTexture(url, arrived, owner)
}
