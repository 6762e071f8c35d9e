import { ItemId as I } from '#config/items/itemId.table'
import { PanelId as P } from '#config/panels/panelId.table'
import type { PanelTemplateInfo } from '#config/panels/panelTemplateList'
import type { StoredRow } from '#config/templates/templateInfo'
import type { TjzrTemplateInfo } from '#features/heroes/recommended/tjzrTemplateList'
import type { OnHookTemplateInfo } from '#features/home/onHook/onHookTemplateList'
import type { FunctionPreviewTemplateInfo } from '#features/home/preview/functionPreviewTemplateList'
import { awards, type Goods } from '../awards'
import { idleSteps } from '../shops/products'
import { say } from '../texts'
import { gateOf, systemOf } from './systems'

/**
 * Systems that open later, with the awards for opening them. Their numbers are at most 32, since players' claims are
 * saved as bits by number.
 */
const PREVIEWS: readonly (readonly [index: number, panel: keyof typeof P, about: string, ...goods: Goods])[] = [
  [1, 'wishBoxPanel', '许下愿望，召唤强大的新英雄。', I.WISH_BOX_CARD, 2],            [2, 'eggHousePanel', '孵化金蛋，把强力神器带回家。', I.GLODEGG_TEMPLATE_ID, 1],
  [3, 'clubMainPanel', '与志同道合的伙伴并肩作战。', I.MONEY_ITEMID_CLUB_Coin, 100],  [4, 'arenaMainPanel', '与各路冒险者一决高下，登上榜首。', I.ARENA_ITEMID_ID, 5],
  [5, 'advancePrisonMainPanel', '挑战层层守卫，赢取珍贵宝箱。', I.ADVANCE_PRISON_TICKET, 3], [6, 'leaderEquipOpenTabView', '为主角打造专属装备。', I.EQUIP_STONE, 300],
  [7, 'materialCopyMainPanel', '每天都有不同的材料等你来取。', I.STAGE_STONE_TEMPLATE_ID, 50], [8, 'talentMainPanel', '点亮天赋，走出自己的道路。', 1211001, 10],
  [9, 'commonCopyMainPanel', '探索古代遗迹，寻找稀有资源。', 1301003, 2],        [10, 'heroGemTabView', '镶嵌宝石，释放英雄的潜能。', I.MONEY_ITEMID_GOLD, 100],
  [11, 'ShiKongMiJingPanel', '穿越时空，迎战最强的首领。', I.MONEY_ITEMID_TEMTEMPLES, 100], [12, 'mountEquipTabView', '驯服坐骑，驰骋大陆。', 1310001, 20],
  [13, 'mineMainPanel', '挥动镰刀，发掘地下的宝藏。', I.LIAN_DAO_ID, 30],         [14, 'gemCopyMainPanel', '翻开格子，找出藏起来的宝箱。', I.MONEY_ITEMID_GOLD, 100],
  [15, 'wingEquipTabView', '展开羽翼，乘风而起。', 1311001, 20],                  [16, 'sailCopySelectPanel', '扬帆出海，击败沿途的海盗。', I.MONEY_ITEMID_BALANCE, 50],
  [17, 'valorBattleMainPanel', '跨越服务器，展开英勇的较量。', I.VALOR_TICKET, 5],      [18, 'elfMainPanel', '与精灵结伴同行。', I.ELF_LEVEL_ITEM_ID, 50],
  [19, 'starPatternTabView', '召唤星纹，借用漫天星辰之力。', I.STARPATTERN_CHOUJIANG_ID, 5], [20, 'collectionMainPanel', '收集散落世间的珍宝。', I.MONEY_ITEMID_GOLD, 200],
  [21, 'leaderCopyMainPanel', '一名英雄，一场接一场的试炼。', I.Leader_Copy_Hp_Drug, 2],
]
/** Pictures in these sheets are named by panel id. Those of tabs contain a caption. */
const [MEDALS, TABS] = ['medals/medals', 'tabIcon/tabIcon']
export const previews: StoredRow<typeof FunctionPreviewTemplateInfo>[] = PREVIEWS.map(([index, panel, about, ...goods]) => ({
  index, openTempId: systemOf(panel), des: say(about), iconPath: MEDALS, awardList: awards(goods),
}))

/** Each extension adds two hours. The table contains the total of all extensions up to each one. */
const STEP = 7200
export const idleTimes: StoredRow<typeof OnHookTemplateInfo>[] = idleSteps.map((price, i) => ({ id: i + 1, serverIndex: i + 1, addTime: (i + 1) * STEP, price }))

/** Hosts that use the tab icon of one of their pages. */
const SHARED = [['heroHandBookBasePanel', 'heroHandBookPanel'], ['chaozhiBasePanel', 'chaozhiGiftPanel'], ['elfBasePanel', 'elfMainPanel']] as const
export const tabIcons: StoredRow<typeof PanelTemplateInfo>[] = SHARED.map(([panel, like]) => ({ id: P[panel], sheet: TABS, pic: String(P[like]) }))

type LineUp = StoredRow<typeof TjzrTemplateInfo>
type Window = [from: number, to: number]
/** A window whose end is 0 is not checked. */
const ALWAYS: Window = [0, 0]
const ONWARDS = 0x7fff
/** Shown while gate, tower floor and server day are in their windows. The first hero is the core. */
const lineUp = (
  id: number, name: string, desc: string, stars: number, level: number,
  { gates = ALWAYS, floors = ALWAYS, days = ALWAYS }: { gates?: Window; floors?: Window; days?: Window },
  ...heroes: number[]
): LineUp => ({
  id, name, desc,
  condition: [gates, floors, days].join('|'),
  herodatastr: heroes.map((role, i) => [role, stars, level, i ? 0 : 1].join()).join('|'),
})
export const lineUps: LineUp[] = [
  lineUp(1, '新手启程', '晨锋冲锋在前，铁岩守住阵线。\\n碧铃的治疗能让队伍坚持得更久。', 1, 100, { gates: [0, 60] }, 101, 111, 142, 154, 132),
  lineUp(2, '稳固防线', '两名坦克守护后排，法师从容输出。\\n适合应付攻势凶猛的首领。', 3, 800, { gates: [30, 150] }, 114, 111, 141, 131, 133),
  lineUp(3, '疾风突袭', '刺客直取后排，射手补足伤害。\\n在敌人出手之前结束战斗。', 8, 3000, { gates: [gateOf('heroLinkPanel'), ONWARDS] }, 162, 114, 146, 152, 161),
  lineUp(4, '星辉圣歌', '凝霜冻结全场，鹿鸣逐个击破。\\n带上铃兰，几乎不会倒下。', 15, 8000, { gates: [100, ONWARDS] }, 137, 116, 141, 153, 163),
  lineUp(5, '迷宫先锋', '玄甲挡住守卫的猛攻，焰歌清扫成群的敌人。\\n为地下迷宫的深层而备。', 10, 4000, { floors: [50, ONWARDS] }, 133, 119, 124, 143, 157),
  lineUp(6, '开服精选', '五位英雄都不难获得，适合最初的一周。\\n先把枫羽的星级提上去。', 2, 400, { days: [1, 7] }, 151, 113, 121, 134, 148),
  lineUp(7, '长夜将尽', '夜渊与晨曜并肩在前，海歌鼓舞全队。\\n集齐不易，但值得等待。', 20, 10_000, { days: [15, ONWARDS] }, 127, 122, 149, 137, 168),
]
