import { PanelId as P } from '#config/panels/panelId.table'
import type { SystemRules } from './features/home/openings'

const ROWS: readonly (readonly [gate: number, day: number, systems: readonly number[]])[] = [
  [11, 0, [P.createRoleGift]],
  [20, 0, [P.witchExpressPanel]],
  [30, 0, [P.peerlessBaoDianPanel, P.accumulatedTreasurePanel]],
  [40, 0, [P.talentMainPanel, P.robCatFoodTabView, P.shenBingLiQiPanel, -41]],
  [40, 3, [P.chosenEmperorPanel]],
  [42, 0, [P.commonCopyMainPanel]],
  [45, 0, [P.heroGemTabView, P.titlePanel, P.gemGiftPanel, P.gemRankAwardPanel]],
  [45, 3, [-26]],
  [50, 0, [P.mountEquipTabView, P.tenTemplesPanel, P.ShiKongMiJingPanel, P.shiKongBaoDianPanel, P.mountsActPanel, P.xuanZhuangTeMaiRoleMountTabView, P.mountRankAwardPanel]],
  [55, 0, [P.ringEquipPanel, P.mineMainPanel, P.gardenActivityGiftPanel, P.gardenMonthlyCardPanel, P.gardenActivityBaoDianPanel]],
  [60, 0, [P.fetterSystemTabView, P.gemCopyMainPanel, P.gemPerksPanel]],
  [65, 0, [P.wingEquipTabView, P.sailCopySelectPanel, P.wingActPanel, P.xuanZhuangTeMaiRoleWingTabView, P.wingRankAwardPanel]],
  [70, 0, [P.gongMingTuJianPanel, P.valorBattleShopPanel]],
  [70, 3, [P.valorBattleMainPanel]],
  [75, 0, [P.elfMainPanel, P.elfBasePanel, P.elfUpdateStarTabView, P.elfActPanel, P.xuanZhuangTeMaiRoleJingLingTabView, P.elfRankAwardPanel]],
  [80, 0, [P.starPatternTabView, P.starPatternChouJiangTabView, P.starPatternBasePanel, P.xinWenShopPanel, P.starPatternActivityPanel]],
  [85, 0, [P.collectionMainPanel]],
  [90, 0, [P.heroLinkPanel]],
  [90, 5, [P.farmMainPanel, P.farmActivityBasePanel]],
  [95, 0, [P.elfSoulStoneTabView]],
  [100, 0, [P.leaderCopyMainPanel]],
  [110, 7, [P.islandwarMainPanel, P.zhengBaActivityBasePanel]],
  [150, 0, [-152]],
]

/** What once opened the systems that now come later. Save files of that time don't say it. */
export const formerRules: SystemRules = Object.fromEntries(ROWS.flatMap(([gate, day, systems]) => systems.map(key => [key, [gate, day]])))
