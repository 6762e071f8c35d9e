import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { TaskCondition as C } from '#features/profile/mission/taskCondition.table'
import type { TaskTemplateInfo } from '#features/profile/mission/taskTemplateList'
import { awards, type Goods } from '../../awards'
import { link } from '../../items/item'
import { say } from '../../texts'

export type Task = StoredRow<typeof TaskTemplateInfo>

/** What tasks ask for: title and text of the task, and the panel where it is done. The server counts each of them. */
const KINDS = {
  gate:         ['一路向前', '通过第{0}关', P.fightPanel],
  leaderLevel:  ['主角成长', '主角达到{0}级', P.heroMainPanel],
  logIn:        ['每日登录', '今日登录游戏', 0],
  heroes:       ['群英荟萃', '拥有{0}名英雄', P.wishBoxPanel],
  heroStars:    ['星光闪耀', '任意英雄达到{0}星', P.heroMainPanel],
  heroLevel:    ['英雄历练', '任意英雄达到{0}级', P.heroMainPanel],
  equipLevel:   ['千锤百炼', '任意装备强化至{0}级', P.equipMainPanel],
  wishes:       ['心想事成', '许愿{0}次', P.wishBoxPanel],
  eggs:         ['破壳而出', '孵蛋{0}次', P.eggHousePanel],
  arenaFights:  ['决斗切磋', '挑战决斗场{0}次', P.arenaMainPanel],
  towerFloor:   ['迷宫探险', '通过地下迷宫第{0}层', P.advancePrisonMainPanel],
  goldSpent:    ['挥金如土', '消耗{0}钻石', P.normalShopPanel],
  copperTrades: ['点石成金', '兑换铜币{0}次', P.getGoldPanel],
  idleClaims:   ['坐享其成', '领取挂机收益{0}次', P.onHookPanel],
  materialCopy: ['搜集材料', '挑战失落秘境{0}次', P.materialCopyMainPanel],
  shopBuys:     ['逛逛商店', '在商店购买{0}次', P.normalShopPanel],
  friendGifts:  ['礼尚往来', '向好友赠送礼物{0}次', P.friendBasePanel],
  upgrades:     ['日益精进', '提升英雄或主角{0}次', P.heroMainPanel],
  ringRefines:  ['精雕细琢', '洗练戒指{0}次', P.equipMainPanel],
  patternDraws: ['仰望星空', '召唤星纹{0}次', P.starPatternChouJiangTabView],
  goldEggs:     ['金蛋临门', '孵金蛋{0}次', P.eggHousePanel],
  mountHunts:   ['寻访良驹', '坐骑寻宝{0}次', P.mountsActLotteryPanel],
  wingHunts:    ['云端寻羽', '羽翼寻宝{0}次', P.wingActLotteryPanel],
  elfHunts:     ['林间寻灵', '精灵寻宝{0}次', P.elfActLotteryPanel],
  artifacts:    ['神兵在手', '累计获得{0}件神器', P.eggHousePanel],
  fightPower:   ['战力飙升', '战力达到{0}', P.heroMainPanel],
  recharge:     ['慷慨解囊', '累计充值{0}元', P.goldShopPanel],
  leaderDamage: ['身先士卒', '主角累计造成{0}点伤害', P.fightPanel],
  monthCard:    ['月卡之友', '开通月卡', P.exclusivePrivilegePanel],
  vipLevel:     ['尊贵身份', '贵族等级达到{0}级', P.vipPrivilegePanel],
  share:        ['呼朋引伴', '分享游戏{0}次', 0],
  farmsTaken:   ['圈地为王', '占领不同的庄园{0}次', P.farmMainPanel],
  farmWins:     ['攻城略地', '抢夺庄园获胜{0}次', P.farmMainPanel],
  farmDefences: ['固若金汤', '成功防守庄园{0}次', P.farmMainPanel],
  farmScore:    ['五谷丰登', '累计获得{0}庄园积分', P.farmMainPanel],
  waves:        ['勇退强敌', '击退{0}波怪物', P.fightPanel],
  openPanel:    ['至尊礼遇', '查看至尊特权', P.supremePrivilegePanel],
} satisfies { readonly [Kind in keyof typeof C]?: readonly [title: string, text: string, panelId: number] }
export type TaskKind = keyof typeof KINDS

/** Players' progress is saved by `id`: a new task takes a free one, wherever it stands, and no task ever gets another's. */
export function task(type: number, id: number, kind: TaskKind, needCount: number, goods: readonly Goods[], more: Partial<Task> = {}): Task {
  const [title, text, panelId] = KINDS[kind]
  return {
    id, preTaskId: 0, type, need_gate: 0, need_reg_days: 0, need_open_days: 0, langIds: `${say(title)},${say(text)}`, sortIndex: id, needId: 0,
    needCount, condition: C[kind], awardStr: awards(...goods), completeHandlers: panelId ? link(panelId) : '', active: 0, finishShowTip: false,
    ...more,
  }
}

/** Gives tasks the order in which they are written, whatever their ids. */
export function inOrder(tasks: readonly Task[]): Task[] {
  const places = tasks.map(({ id }) => id!).sort((a, b) => a - b)
  return tasks.map((row, i) => ({ ...row, sortIndex: places[i] }))
}
