import { PanelId as P } from '#config/panels/panelId.table'

/** Their rankings. */
export const RaceRank = {
  boxes: 30,
  wishes: 31,
  gems: 32,
  handBook: 33,
  tower: 34,
  mounts: 35,
  wings: 36,
  elves: 37,
} as const
const R = RaceRank

export interface Race {
  rankType: number
  awardType: number
  page: number
  /** Its tab in the preview of awards. */
  preview: number
  /** Text ids: name, rules, a player's score, the least score of an empty place. */
  texts: readonly [title: number, rules: number, score: number, least: number]
  /** File name in `outPic`. */
  banner: string
  /** True if the page is a tab of a host, which shows the banner. */
  hosted?: true
  /** The panel where score is earned. With `leaves`, the page closes when the link opens. */
  go: number
  leaves?: true
  /** How the daily gift is shown: always, always with a dot while unclaimed, or only while unclaimed. */
  gift?: 'plain' | 'dot' | 'once'
}

const MOUNT_GIFTS = { go: P.mountGiftAwardPanel, gift: 'once' } as const

export const races: readonly Race[] = [
  { rankType: R.boxes,    awardType: 1, page: P.boxRankAwardPanel,          preview: P.boxRankPreviewPanel,
    texts: [10000574, 10000763, 10000572, 10000914], banner: 'manghechongbang.jpg', hosted: true, go: P.blindBoxPanel, leaves: true },
  { rankType: R.wishes,   awardType: 2, page: P.wishRankAwardPanel,         preview: P.wishRankPreviewPanel,
    texts: [10000575, 10000576, 10000573, 10000914], banner: 'xuyuanchongbang.jpg', hosted: true, go: P.wishBoxPanel, leaves: true },
  { rankType: R.gems,     awardType: 3, page: P.gemRankAwardPanel,          preview: P.gemRankPreviewPanel,
    texts: [10000908, 10000909, 10000910, 10000914], banner: 'baoshichongbang.jpg', go: P.gemGiftPanel, gift: 'plain' },
  { rankType: R.handBook, awardType: 4, page: P.handBookRushRankPanel,      preview: P.handBookRushRankPreviewPanel,
    texts: [10001022, 10001023, 10000573, 10000914], banner: 'tujianchongbang.jpg', go: P.wishBoxPanel, leaves: true, gift: 'dot' },
  { rankType: R.tower,    awardType: 5, page: P.advancePrisonRushRankPanel, preview: P.advancePrisonRushRankPreviewPanel,
    texts: [10001024, 10001025, 10001029, 10001028], banner: 'michengchongbang.jpg', go: P.advancePrisonMainPanel, leaves: true, gift: 'dot' },
  { rankType: R.mounts,   awardType: 6, page: P.mountRankAwardPanel,        preview: P.mountRankPreviewPanel,
    texts: [10001328, 10091329, 10001354, 10001353], banner: 'zuoqichongbang.jpg', ...MOUNT_GIFTS },
  { rankType: R.wings,    awardType: 7, page: P.wingRankAwardPanel,         preview: P.wingRankPreviewPanel,
    texts: [10001379, 10001380, 10001354, 10001353], banner: 'chibangchongbang.jpg', ...MOUNT_GIFTS },
  { rankType: R.elves,    awardType: 8, page: P.elfRankAwardPanel,          preview: P.elfRankPreviewPanel,
    texts: [10001403, 10001404, 10001354, 10001353], banner: 'jinglingchongbang.jpg', ...MOUNT_GIFTS },
]

const WISH_RACE = races[1]

/** The race of a page or of a preview tab. */
export const raceOf = (panelId: number): Race => races.find(({ page, preview }) => page === panelId || preview === panelId) ?? WISH_RACE
