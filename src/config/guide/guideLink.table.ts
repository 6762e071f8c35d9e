/** What a guide step can point at besides the menu icons. These are not icon ids: `IconId.leader` is 100006. */
export const GuideLink = {
  foodBubble: 100000,
  // 100001 to 100005 are the tabs of the main panels 1 to 5.
  firstTab:   100001,
  lastTab:    100005,
  copper:     100006,
  idleCat:    100007,
  leaderTab:  100008,
} as const

export const isMainTab = (linkId: number): boolean => linkId >= GuideLink.firstTab && linkId <= GuideLink.lastTab

/** Any of the six tabs of the main menu. */
export const isMenuTab = (linkId: number): boolean => isMainTab(linkId) || linkId === GuideLink.leaderTab
