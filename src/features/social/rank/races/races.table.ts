import { PanelId as P } from '#config/panels/panelId.table'
import { SharedText } from '#core/text/sharedText.table'
import { SocialText } from '../../socialText.table'

/** The numbers of the races' rankings. */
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
    texts: [SocialText.boxRace, SocialText.boxRaceRules, SocialText.boxScore, SocialText.leastScore], banner: 'manghechongbang.jpg', hosted: true, go: P.blindBoxPanel, leaves: true },
  { rankType: R.wishes,   awardType: 2, page: P.wishRankAwardPanel,         preview: P.wishRankPreviewPanel,
    texts: [SocialText.wishRace, SocialText.wishRaceRules, SocialText.score, SocialText.leastScore], banner: 'xuyuanchongbang.jpg', hosted: true, go: P.wishBoxPanel, leaves: true },
  { rankType: R.gems,     awardType: 3, page: P.gemRankAwardPanel,          preview: P.gemRankPreviewPanel,
    texts: [SocialText.gemRace, SocialText.gemRaceRules, SocialText.gemScore, SocialText.leastScore], banner: 'baoshichongbang.jpg', go: P.gemGiftPanel, gift: 'plain' },
  { rankType: R.handBook, awardType: 4, page: P.handBookRushRankPanel,      preview: P.handBookRushRankPreviewPanel,
    texts: [SocialText.handBookRace, SocialText.handBookRaceRules, SocialText.score, SocialText.leastScore], banner: 'tujianchongbang.jpg', go: P.wishBoxPanel, leaves: true, gift: 'dot' },
  { rankType: R.tower,    awardType: 5, page: P.advancePrisonRushRankPanel, preview: P.advancePrisonRushRankPreviewPanel,
    texts: [SocialText.towerRace, SocialText.towerRaceRules, SocialText.floorScore, SocialText.leastFloor], banner: 'michengchongbang.jpg', go: P.advancePrisonMainPanel, leaves: true, gift: 'dot' },
  { rankType: R.mounts,   awardType: 6, page: P.mountRankAwardPanel,        preview: P.mountRankPreviewPanel,
    texts: [SocialText.mountRace, SocialText.mountRaceRules, SharedText.racePower, SocialText.leastPower], banner: 'zuoqichongbang.jpg', ...MOUNT_GIFTS },
  { rankType: R.wings,    awardType: 7, page: P.wingRankAwardPanel,         preview: P.wingRankPreviewPanel,
    texts: [SocialText.wingRace, SocialText.wingRaceRules, SharedText.racePower, SocialText.leastPower], banner: 'chibangchongbang.jpg', ...MOUNT_GIFTS },
  { rankType: R.elves,    awardType: 8, page: P.elfRankAwardPanel,          preview: P.elfRankPreviewPanel,
    texts: [SocialText.elfRace, SocialText.elfRaceRules, SharedText.racePower, SocialText.leastPower], banner: 'jinglingchongbang.jpg', ...MOUNT_GIFTS },
]

const WISH_RACE = races[1]

/** The race of a page or of a preview tab. */
export const raceOf = (panelId: number): Race => races.find(({ page, preview }) => page === panelId || preview === panelId) ?? WISH_RACE
