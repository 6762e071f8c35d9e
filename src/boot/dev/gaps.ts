import { Image2D, type Node2D, type Point, stage } from '#engine'
import { findPicture } from '#engine/2d/pictures'
import { managerHub } from '#hubs'
import { findNode, isOnStage, middleOf, nameOfPanel, obstacleOf, onPage, pathOf, shownNodes, shownPanels } from './nodePaths'

// Tells what the game is still waiting for, for tests with a connection that breaks.

/** The files that somebody waits for. In a fight there are always some. */
export const awaitedFiles = (): string[] =>
  [...(managerHub?.loaderManager['_resourceDic'].values() ?? [])]
    .filter(file => file.awaitedAt !== null && !file.getCanClear && !file.isLoaded)
    .map(file => file._url!)

/** What else the game lacks, in words. */
export function gaps(): string[] {
  if (!managerHub) return ['the start']
  const { socketManager, uiManager } = managerHub
  return [
    ...shownNodes(stage.root)
      .filter(isBlank)
      .map(node => `the picture of ${pathOf(node)}`),
    ...shownPanels()
      .filter(panel => uiManager.awaitsTab(panel.getPanelId()))
      .map(panel => `the tab of ${nameOfPanel(panel)}`),
    ...(uiManager.hasLoads ? ['a window that loads'] : []),
    ...(stage.screen?.isReceiving ? ['a window that is not drawn yet'] : []),
    ...(!uiManager.mainMenu || socketManager.isConnect ? [] : ['the connection']),
  ]
}

/** Whether this is an image that has asked for a picture and does not show it. */
function isBlank(node: Node2D): boolean {
  if (!(node instanceof Image2D) || node.skin === '' || !isOnStage(middleOf(node))) return false
  const file = findPicture(node.skin)?.file
  return !file?.users.has(node) || !file.texture
}

/** Returns where in the page a button helps a player who can't go on. That of the loading view is there before the hubs are. */
export function wayOut(): Point | null {
  const button = stage.root.find('loadingView/loadFailure/retry') ?? (managerHub && findNode('dialogTipPanel:rightBtn'))
  return button && !obstacleOf(button) ? onPage(middleOf(button)) : null
}
