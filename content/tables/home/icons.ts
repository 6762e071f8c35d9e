import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { IconTemplateInfo } from '#features/home/icons/iconTemplateList'
import type { CopyTypeTemplateInfo } from '#features/home/modes/copyTypeTemplateList'
import { MENU_ICON_SHEET, MODE_CARD_SHEET, MODE_SHEET } from '../../sheets/home.table'
import { link } from '../items/item'
import { say } from '../texts'

// Groups of the main screen: 0 and 6 are always visible, 1 and 2 can be folded. Group 6 has room for twelve icons.

const ICONS: readonly (readonly [group: number, ...icons: (readonly [id: number, panel: keyof typeof P])[]])[] = [
  [0, [101, 'normalShopPanel'], [105, 'wishBoxPanel'], [104, 'eggHousePanel'], [9, 'starPatternTabView'], [10, 'elfMainPanel'], [106, 'functionPreviewPanel'], [4, 'emailPanel']],
  [1, [1, 'missionDailyPanel'], [3, 'bagPanel'], [5, 'friendBasePanel'], [7, 'clubMainPanel'], [2, 'rankBasePanel']],
  [2, [204, 'firstRechargePanel'], [6, 'welfareBasePanel'], [201, 'wonderfulBasePanel'], [202, 'limitTimeBasePanel'], [206, 'timeLimitGiftPanel'], [8, 'adventureTripPanel'], [211, 'growthTrainPanel'], [207, 'riskHandbookPanel'],
    [213, 'pigGiftPanel'], [214, 'madeGiftTabView'], [215, 'exclusivePrivilegePanel'], [216, 'heroTehuiPanel'], [217, 'limitTimeSkinPanel'], [218, 'xuanZhuangTeMaiRoleShapeTabView'], [229, 'createRoleGift'], [234, 'dailySalePanel'], [237, 'onlineAwardPanel'], [239, 'daiBiPanel'], [208, 'wenJuanStar'], [203, 'chaozhiGiftPanel'],
    [221, 'starPatternActivityPanel'], [222, 'shenBingLiQiPanel'], [225, 'peerlessBaoDianPanel'], [226, 'shuangziActivityPanel'], [231, 'dailyDoublePanel'], [233, 'mountsActPanel'], [235, 'wingActPanel'], [236, 'elfActPanel'], [238, 'accumulatedTreasurePanel']],
  [6, [209, 'customTenDrawPanel'], [205, 'rankAwardBasePanel'], [210, 'witchExpressPanel'], [212, 'gemAwardBasePanel'], [219, 'handBookRushRankPanel'], [220, 'advancePrisonRushRankPanel'], [223, 'islandwarMainPanel'],
    [224, 'farmMainPanel'], [227, 'chosenEmperorPanel'], [228, 'mountRankAwardPanel'], [230, 'wingRankAwardPanel'], [232, 'elfRankAwardPanel']],
]
export const menuIcons: StoredRow<typeof IconTemplateInfo>[] = ICONS.flatMap(([group, ...icons]) =>
  icons.map(([id, panel], i) => ({ id, group, sort: i + 1, path: MENU_ICON_SHEET, trigger: link(P[panel]) })),
)

const [MODE, AFTER_LOSS] = [1, 2]
const entry = (type: number, id: number, panel: keyof typeof P, name: string, sort: number): StoredRow<typeof CopyTypeTemplateInfo> => ({
  id, type, name: String(say(name)), sort, picName: `mode${id}`, picSheetName: type === MODE ? MODE_CARD_SHEET : MODE_SHEET, trigger: link(P[panel]),
})
export const modes = [
  ...([[1, 'arenaMainPanel', '决斗场'], [2, 'advancePrisonMainPanel', '地下迷宫'], [3, 'materialCopyMainPanel', '失落秘境'], [4, 'bossMainPanel', '首领讨伐'], [13, 'commonCopyMainPanel', '百炼秘境'], [5, 'ShiKongMiJingPanel', '时空幻域'],
    [9, 'mineMainPanel', '秘境花园'], [6, 'gemCopyMainPanel', '宝石秘境'], [8, 'sailCopySelectPanel', '扬帆远航'], [7, 'valorBattleMainPanel', '英勇天梯'], [14, 'leaderCopyMainPanel', '一战到底']] as const).map(([id, panel, name], i) => entry(MODE, id, panel, name, i + 1)),
  ...([[101, 'heroMainPanel', '提升英雄'], [103, 'wishBoxPanel', '召唤英雄'], [104, 'heroBattleSelectPanel', '调整阵容'], [102, 'equipMainPanel', '强化装备']] as const).map(([id, panel, name], i) => entry(AFTER_LOSS, id, panel, name, i + 1)),
]
