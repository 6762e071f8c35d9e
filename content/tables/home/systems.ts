import type { SystemOpenTemplateInfo } from '#config/guide/systemOpenTemplateList'
import { PanelId as P } from '#config/panels/panelId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import { say } from '../texts'

type Row = StoredRow<typeof SystemOpenTemplateInfo>

/** Links also lead to the draws and packs of a promotion, so they open with it. */
const promotion = (key: 'mounts' | 'wing' | 'elf', name: string, gate: number, day: number) => [
  [`${key}ActPanel`, `${name}活动`, gate, day], [`${key}ActLotteryPanel`, `${name}寻宝`, gate, day], [`${key}ActGiftPanel`, `${name}礼包`, gate, day],
] as const

/**
 * Up to gate 163 the systems open evenly over the first hour, each with its lesson. Those without a lesson follow until gate
 * 200, which a player who only fights reaches in the first week. The wars and some promotions wait for a day of the server, so
 * that most days of the first two weeks bring something new.
 *
 * For each panel: name of its system, the gate that opens it, the day of the server, and the VIP level that opens it earlier.
 */
const SYSTEMS: readonly (readonly [panel: keyof typeof P, name: string, gate: number, day?: number, vip?: number])[] = [
  // main line and heroes
  ['onHookPanel', '挂机收益', 5],          ['mainTaskTip', '主线任务', 1],          ['missionDailyPanel', '每日任务', 8],     ['missionAchievementPanel', '成就', 8],
  ['bagPanel', '背包', 2],                 ['emailPanel', '邮件', 5],               ['friendBasePanel', '好友', 20],          ['rankBasePanel', '排行榜', 25],
  ['heroHandBookPanel', '英雄图鉴', 12],   ['heroHandBookBasePanel', '图鉴', 12],   ['artifactHandBoxPanel', '神器图鉴', 40], ['fetterSystemTabView', '羁绊', 134],
  ['talentMainPanel', '天赋', 41],         ['heroFashionPanel', '英雄皮肤', 30],    ['heroLinkPanel', '英雄契约', 129],        ['heroAwakeningPanel', '觉醒', 240],
  ['gongMingTuJianPanel', '共鸣', 143],     ['tjzrPanel', '推荐阵容', 15],           ['functionPreviewPanel', '功能预告', 6],  ['skipGatePanel', '跃关', 50],
  // gear
  ['equipMainPanel', '装备', 6],           ['heroGemTabView', '宝石', 51],          ['ringEquipPanel', '戒指', 153],           ['starPatternTabView', '星纹', 105],
  ['starPatternChouJiangTabView', '星纹召唤', 105], ['starPatternBasePanel', '星纹', 105],
  // leader
  ['leaderMainPanel', '主角', 30],         ['leaderEquipTabView', '主角', 30],      ['mountEquipTabView', '坐骑', 62],        ['wingEquipTabView', '羽翼', 80],
  ['leaderEquipOpenTabView', '主角装备', 32],
  ['roleFashionTabView', '时装', 35],      ['roleBulletTabView', '弹道', 35],       ['titlePanel', '头衔', 163],               ['chenghaoPanel', '称号', 30],
  ['elfMainPanel', '精灵', 99],            ['elfBasePanel', '精灵', 99],            ['elfUpdateStarTabView', '精灵升星', 99], ['elfSoulStoneTabView', '魂石', 117], ['collectionMainPanel', '藏品', 111],
  // draws and shops
  ['wishBoxPanel', '许愿池', 10],          ['eggHousePanel', '孵蛋小屋', 15],       ['blindBoxPanel', '盲盒', 5],             ['customTenDrawPanel', '自选十连', 20],
  ['normalShopPanel', '商店', 10],         ['tenTemplesPanel', '神殿商店', 56],
  ['valorBattleShopPanel', '英勇商店', 93], ['xinWenShopPanel', '星纹商店', 105],    ['balanceShopPanel', '贵族商店', 40, 0, 5], ['pointsShopPanel', '积分商店', 15],
  ['getGoldPanel', '铜币兑换', 20],        ['gourmetSupplyPanel', '美食补给', 12],  ['goldShopPanel', '钻石商城', 3],         ['vipPrivilegePanel', '贵族特权', 3], ['daiBiPanel', '代币商城', 30],
  // others
  ['clubMainPanel', '公会', 20],           ['catHousePanel', '猫屋', 30],       ['robCatFoodTabView', '猫粮争夺', 120],      ['chatBasePanel', '聊天', 5],
  // modes
  ['arenaMainPanel', '决斗场', 25],        ['advancePrisonMainPanel', '地下迷宫', 28], ['materialCopyMainPanel', '失落秘境', 35], ['ShiKongMiJingPanel', '时空幻域', 56],
  ['gemCopyMainPanel', '宝石秘境', 74, 0, 5], ['valorBattleMainPanel', '英勇天梯', 93, 3], ['sailCopySelectPanel', '扬帆远航', 85], ['mineMainPanel', '秘境花园', 68],
  ['commonCopyMainPanel', '百炼秘境', 46], ['leaderCopyMainPanel', '一战到底', 123], ['islandwarMainPanel', '浮岛争霸', 176, 7], ['farmMainPanel', '庄园争夺', 166, 5],
  // welfare and offers
  ['welfareBasePanel', '福利', 8],         ['dailyAttendancePanel', '每日签到', 8], ['exclusivePrivilegePanel', '专属特权', 10], ['supremePrivilegePanel', '至尊特权', 30],
  ['gemPerksPanel', '宝石特权', 74, 0, 5], ['tongGuanZhanLingPanel', '通关战令', 12], ['wonderfulBasePanel', '精彩活动', 5],   ['sevenDayStandardPanel', '七日达标', 8],
  ['sevenLoginPanel', '七日登录', 5],      ['cumulativeRechargeGiftPanel', '累充好礼', 10], ['jitianGiftPanel', '积天豪礼', 10], ['dailyDealTabView', '每日特惠', 10],
  ['limitStorePanel', '限时商店', 10],     ['xinshouTehuiPanel', '新手特惠', 10],   ['firstRechargePanel', '首充豪礼', 3],    ['chaozhiGiftPanel', '超值礼包', 10], ['chaozhiBasePanel', '超值礼包', 10],
  ['pigGiftPanel', '小猪存钱罐', 20],      ['heroTehuiPanel', '英雄特惠', 25],      ['timeLimitGiftPanel', '限时礼包', 10],   ['madeGiftTabView', '定制礼包', 20], ['limitTimeSkinPanel', '限定皮肤', 15],
  ['createRoleGift', '新手大礼', 13],       ['onlineAwardPanel', '在线奖励', 6],     ['growthTrainPanel', '成长列车', 10],     ['adventureTripPanel', '冒险旅程', 15], ['wenJuanStar', '有奖问卷', 30],
  // timed activities
  ['limitTimeBasePanel', '限时活动', 15],  ['weekBasePanel', '每周活动', 15],         ['monthBasePanel', '每月活动', 20],         ['douDouCatTabView', '逗逗猫', 15],
  ['wishEasterEggTabView', '许愿彩蛋', 15], ['boxEasterEggTabView', '盲盒彩蛋', 18], ['riskHandbookPanel', '冒险手册', 15],  ['witchExpressPanel', '魔女快递', 20, 10], ['gemGiftPanel', '宝石礼包', 51],
  ['jueDouBaoDianPanel', '决斗宝典', 25],  ['shouLingBaoDianPanel', '首领宝典', 30], ['diChengBaoDianPanel', '迷宫宝典', 28], ['shiKongBaoDianPanel', '时空宝典', 56], ['zhengTuBaoDianPanel', '征途宝典', 30], ['awakeningBaoDianPanel', '觉醒宝典', 240],
  ['starPatternActivityPanel', '星纹活动', 105, 8], ['shenBingLiQiPanel', '神兵利器', 40, 9], ['peerlessBaoDianPanel', '绝世宝典', 30, 13], ['accumulatedRechargePanel', '累计充值', 10], ['dailyDoublePanel', '每日双倍', 10],
  ...promotion('mounts', '坐骑', 62, 2),      ...promotion('wing', '羽翼', 80, 4),        ...promotion('elf', '精灵', 99, 6),          ['accumulatedTreasurePanel', '聚宝盆', 30, 11],
  ['xuanZhuangTeMaiRoleShapeTabView', '时装特卖', 35], ['xuanZhuangTeMaiRoleMountTabView', '坐骑特卖', 62], ['xuanZhuangTeMaiRoleWingTabView', '羽翼特卖', 80], ['xuanZhuangTeMaiRoleJingLingTabView', '精灵特卖', 99], ['xuanZhuangTeMaiRoleBulletTabView', '弹道特卖', 35],
  ['zhengBaActivityBasePanel', '争霸活动', 176, 7], ['farmActivityBasePanel', '庄园活动', 166, 5], ['chosenEmperorPanel', '天选之王', 181, 3], ['shuangziActivityPanel', '双子好礼', 30],
  ['boxRankAwardPanel', '冲榜活动', 18], ['gemRankAwardPanel', '宝石冲榜', 51], ['handBookRushRankPanel', '图鉴冲榜', 12], ['advancePrisonRushRankPanel', '迷宫冲榜', 28],
  ['mountRankAwardPanel', '坐骑冲榜', 62], ['wingRankAwardPanel', '羽翼冲榜', 80],  ['elfRankAwardPanel', '精灵冲榜', 99],    ['gardenActivityGiftPanel', '花园礼包', 68], ['gardenMonthlyCardPanel', '花园月卡', 68], ['gardenActivityBaoDianPanel', '花园宝典', 68],
]

const row = (id: number, panelId: number, name: string, open_gate: number, open_days = 0, vip = 0): Row => ({
  id, panelId, name: say(name), descript: '', open_gate, vip, reg_days: 0, open_days, rechargeCount: 0,
})

export const DAILY_BOSS_GATE = 30
/** Systems that the code refers to by row id. That of the first boss opens the panel of all. */
const BY_ROW: Row[] = [
  row(25, P.bossMainPanel, '首领讨伐', DAILY_BOSS_GATE), row(26, 0, '每周首领', 90, 3), row(41, 0, '公会首领', 60), row(123, 0, '每日特卖', 30),
  row(151, 0, '炼金塔', 80), row(152, 0, '禁忌藏书阁', 196),
]
/** The code refers to the row of the club by this id. */
const CLUB = 9
const FIRST = 201
const ids = new Map(SYSTEMS.map(([panel], i) => [panel, panel === 'clubMainPanel' ? CLUB : FIRST + i]))

export const systems: readonly Row[] = [...BY_ROW, ...SYSTEMS.map(([panel, name, ...rule]) => row(ids.get(panel)!, P[panel], name, ...rule))]
export const systemOf = (panel: keyof typeof P): number => ids.get(panel)!
const ruleOf = (panel: keyof typeof P) => SYSTEMS.find(([key]) => key === panel)!
export const gateOf = (panel: keyof typeof P): number => ruleOf(panel)[2]
export const dayOf = (panel: keyof typeof P): number => ruleOf(panel)[3] ?? 0
