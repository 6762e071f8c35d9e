import { configHub, managerHub } from '#hubs'

/** Whether the player has reached the system of a panel; if not, a tip can tell what is missing. */
export const isSystemOpen = (panelId: number, showTip = false): boolean => managerHub.systemOpenTester.isCanShow(panelId, showTip)

/** Whether a store reviews the game on iOS. Its reviewers see no offers. */
export const isInIosReview = (): boolean => configHub.gameConfig.isShenhe && configHub.gameConfig.isIos()

/** Whether the player has reached the system of an offer and may see it. */
export const isOffered = (panelId: number): boolean => !isInIosReview() && isSystemOpen(panelId)
