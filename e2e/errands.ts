import { PanelId } from '#config/panels/panelId.table'

/**
 * Something that a player wants to do. `next` runs in the page: it returns true once that is done, else the path of a node to
 * tap, or null to wait.
 */
export interface Errand {
  readonly name: string
  readonly next: (arg: never) => unknown
  readonly arg?: unknown
}

/** The group of those icons on the main screen whose windows open only at their hours. */
const RACES = 6

const errand = <A = void>(name: string, next: (arg: A) => unknown, arg?: A): Errand => ({ name, next, arg })

/** Opens the page, and comes as far as the log-in view. Who was in the game already goes on from there. */
export const arrive = (url: string) =>
  errand(
    'the log-in view',
    ([url, id]) => {
      if (location.href.startsWith(url)) return !!game.dataHub.loginBinFinish || game.managerHub.uiManager.hasShowPanel(id)
      location.href = url
      return null
    },
    [url, PanelId.startLoginPanel] as const,
  )

export const enter = errand('the main screen', async () => {
  const { dataHub, managerHub } = game
  if (dataHub.loginBinFinish && managerHub.uiManager.getCurMainView()) return true
  const { findNode } = await loadNodePaths()
  const isShown = (path: string) => findNode(`startLoginPanel:down/${path}`)?.isShownIn(dataHub.scene2d!)
  if (isShown('loginLayer')) return 'startLoginPanel:down/loginLayer/loginBtn'
  return isShown('checkGou') ? 'startLoginPanel:down/chooseSever/enterBtn' : 'startLoginPanel:down/checkBg'
})

/** Waits until the client knows the level that the server has given: a connection may look open and be dead. */
export const hear = (level: number) =>
  errand(`the news of level ${level}`, level => game.dataHub.selfPlayerInfo.userLevel === level || null, level)

/** Closes the panels that have opened by themselves, and waits until the fight has gone on for three seconds. */
export const fight = errand('the fight', () => {
  const { uiManager, moduleControllers } = game.managerHub
  uiManager.clearLoginOpenPanel()
  uiManager.closeAllPanel()
  return moduleControllers.gateSceneController!.sceneInfo.battleTimeSec > 3000
})

/** Follows one of the icons that the main screen shows. `share` says which of them. */
export const openWindow = (share: number) =>
  errand(
    'a window',
    ([share, races]) => {
      const { uiManager } = game.managerHub
      const icons = [...game.dataHub.iconInfo.allList.values()].filter(icon => icon.isCanShow() && icon.iconGroup !== races)
      const icon = icons[Math.floor(share * icons.length)]
      const panelId = icon.link.action
      if (uiManager.openPanels.some(({ panelInfo }) => panelInfo.panelId === panelId || panelInfo.groupId === panelId))
        return true
      if (!uiManager.hasLoads) icon.doTrigger()
      return null
    },
    [share, RACES] as const,
  )

/**
 * Buys the first thing in the shop for diamonds, of which the player has `gold` before. A notice that comes late may lie over the
 * shop, or the awards of a gate that was won as the line broke.
 */
export const buy = (gold: number) =>
  errand(
    'a purchase',
    async gold => {
      if (game.dataHub.selfPlayerInfo.moneyInfo.getMoneyCountByType(1) < gold) return true
      const { openPanel } = await loadNodePaths()
      openPanel('getItemPanel')?.closePanel()
      if (openPanel('noticePanel')) return 'noticePanel:closeBtn'
      if (openPanel('buyPanel')) return 'buyBtn'
      return openPanel('normalShopPanel') ? 'normalShopPanel:itemList/#0/bg' : 'iconGroup0/icon101'
    },
    gold,
  )
