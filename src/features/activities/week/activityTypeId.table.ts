import { PanelId as P } from '#config/panels/panelId.table'
import { RedDot as R } from '#config/redDots/redDotId.table'
import { SharedText } from '#core/text/sharedText.table'
import { AdType } from '#features/payments/ads/adType.table'
import { RechargeFamily as F } from '#features/payments/recharge/rechargeFamily.table'
import { TaskType as T } from '#features/profile/mission/taskType.table'
import { RedDotPair as Pair } from '#state/redDotPair.table'
import { ActivitiesText as Text } from '../activitiesText.table'

// A timed activity is one row, with everything that sets it apart. `activityPages.ts` looks the rows up.

export interface Activity {
  /** The number of the activity, which is the same in messages, tables and code. */
  readonly type: number
  /** Its panel, whose system must be open. */
  readonly page: number
  /** The payment products that sell its packs or its paid track. */
  readonly family?: number
  /** The same for an activity for which `getPayTypeByActType` must return the default family. */
  readonly ownFamily?: number
  /**
   * The day that chooses the awards: today's day of the server, the server's day on which the activity began, the day of the
   * activity, or none. By default it is the day of the role if the activity counts from the role's creation, and the day on which
   * the activity began if not.
   */
  readonly awardDay?: 'today' | 'start' | 'running' | 'none'
  /** The war beside which it runs. */
  readonly war?: 'island' | 'farm'
}

/** A page with a banner above a list. */
interface Page extends Activity {
  readonly dot: number
  /** Address of the banner below `resources/ui/`, and the colour behind it. */
  readonly banner: string
  readonly tint: string
  /** The host that loads the page and lays its tab row over it. Other pages are tabs of the group in their panel's row. */
  readonly host?: number
}

/** What packs and targets share. */
interface RowsPage extends Page {
  /** Picture of the view's sheet behind the list. */
  readonly ground: string
  /** The band behind the titles of rows. Other pages keep the row's own. */
  readonly band?: string
}

export interface PackPage extends RowsPage {
  readonly kind: 'packs'
  readonly family: number
  readonly awardDay: 'today' | 'running'
  /** Which packs are sold for gold: the one of pay index 0, all, or none. */
  readonly forGold: 'one' | 'all' | false
  /** The rewarded ad that pays for the ad gift. */
  readonly ad?: number
  /** The line on the banner, as a text or a text id. If it is empty, the banner's motto is shown instead. */
  readonly tip?: string | number
}

/** Targets that are reached in rounds. */
export interface TargetPage extends RowsPage {
  readonly kind: 'targets'
  /** The panel where the player makes the progress. */
  readonly madeAt: number
  /** Text id of a link to that screen. */
  readonly link?: number
  readonly hidesRound?: true
  /** Text id of the rules. */
  readonly rules?: number
  /** Only in the first run of its promotion. */
  readonly onlyFirstRun?: true
}

export interface TaskPage extends Page {
  readonly kind: 'tasks'
  readonly taskType: number
}

/** One pack for each day, and the ways to the pages in a group of tabs. */
export interface Promotion extends Activity {
  readonly kind: 'promotion'
  readonly dot: number
  readonly group: number
  readonly ownFamily: number
}

/** Levels that the player's experience reaches, with a free and a paid track. */
interface AnyPass extends Activity {
  readonly dot: number
  /** The `RedDotPair` with which the server lights the dot. */
  readonly pair?: number
  /** The panel that advertises it after a log-in. */
  readonly advert?: number
}

/** A pass with a page. Its `titles` are text ids. */
interface PassPage extends AnyPass {
  /** Addresses of the page's head below `resources/ui/`, and of the poster above purchases and adverts in `outPic`. */
  readonly banner: string
  readonly poster: string
  readonly titles: readonly [number, number, number]
}

/** A pass whose page is the common list of levels. `desc` and `rules` are text ids. */
export interface Pass extends PassPage {
  readonly kind: 'pass'
  readonly pair: number
  /** The panel of the list, where it is not the page itself. */
  readonly list?: number
  /** Opens without the system of its page. */
  readonly ignoresSystem?: true
  /** Its experience is a floor or a level of the player. It is shown in place of the level, and the pass ends when all is claimed. */
  readonly showsExp?: true
  /** The advert is not shown after a log-in. */
  readonly hidesAdvert?: true
  /** The advert also greets the opening of the system. */
  readonly greets?: true
  /** The colour of the ground behind the list. */
  readonly ground: string
  readonly desc?: number
  readonly rules: readonly [desc: number, title?: number]
  /** The pass's name in the question before levels are bought. Only these pages show money and the plus. */
  readonly levelName?: number
  /** A picture of the money sheet by its number, or one of the page's own sheet. */
  readonly icon?: number | string
  /** The panel that the go button opens. */
  readonly go?: number
  /** Text for the floor that was reached. Passes with this text have no countdown. */
  readonly floorText?: number
}

/** A pass with a window of its own. */
interface PassWindow extends PassPage {
  readonly kind: 'window'
}

/** A track of the peerless pass. The tracks share one activity. */
interface PassTrack extends AnyPass {
  readonly kind: 'track'
  readonly pair: number
}

interface Other extends Activity {
  readonly kind: 'other'
}

export type AnyActivity = PackPage | TargetPage | TaskPage | Promotion | Pass | PassWindow | PassTrack | Other

const [WEEK, MONTH] = [P.weekBasePanel, P.monthBasePanel]
const OWN = 'weekBlindBoxGiftPanel/'
const PASS = 'progressRewardsPanel/progressRewardsPanel-'
const LEVELS = [Text.passLevel, Text.passFree, Text.passAdvanced] as const
const EVENT = [Text.warPassLevel, Text.warPassFree, Text.warPassAdvanced] as const

export const activities = {
  // the week
  Week_WishAchieve: {
    kind: 'targets', type: 1, page: P.weekWishAchievePanel, dot: R.wishTarget, madeAt: P.wishBoxPanel, host: WEEK,
    tint: '#1d63c4', ground: 'xiadixydb', banner: 'outPic/xuyuandabiaoshangtu.jpg',
  },
  Week_WishGift: {
    kind: 'packs', type: 3, page: P.weekWishGiftPanel, dot: R.wishGift, family: F.Type_Week_Wish, awardDay: 'running', forGold: false, host: WEEK,
    tint: '#c42f74', ground: 'xiadimhlb', banner: 'outPic/xuyuanlibaoshangtu.jpg',
  },
  Week_BlindBoxAchieve: {
    kind: 'targets', type: 2, page: P.weekBlindBoxAchievePanel, dot: R.blindBoxTarget, madeAt: P.blindBoxPanel, host: WEEK,
    tint: '#b06a10', ground: 'XJDBxiatu', banner: 'outPic/manghedabiaoshangtu.jpg',
  },
  Week_BlindBoxGift: {
    kind: 'packs', type: 4, page: P.weekBlindBoxGiftPanel, dot: R.blindBoxGift, family: F.Type_Week_BlindBox, awardDay: 'running', forGold: false, host: WEEK,
    tint: '#7a33d6', ground: 'xiadimhlb', banner: `${OWN}weekBlindBoxGiftPanel-manghelibaoshangtu.png`,
  },
  Week_InteractAchieve: {
    kind: 'targets', type: 13, page: P.weekInteractAchievePanel, dot: R.interactAchieve, madeAt: P.douDouCatTabView, link: Text.goToCat, host: WEEK,
    tint: '#24792a', ground: 'xiadixydb', banner: 'outPic/hudongdabiaoshangtu.jpg',
  },
  Week_InteractGift: {
    kind: 'packs', type: 14, page: P.weekInteractGiftPanel, dot: R.interacterGift, family: F.Type_InteractGift, awardDay: 'running', forGold: false, host: WEEK,
    tint: '#0d8a84', ground: 'xiadimhlb', banner: 'outPic/hudonglibaoshangtu.jpg', tip: '快去和猫咪玩耍吧！',
  },
  // the month
  Month_EggTarget: {
    kind: 'targets', type: 10, page: P.monthEggTargetPanel, dot: R.eggTarget, madeAt: P.eggHousePanel, link: Text.goToEggs, hidesRound: true, host: MONTH,
    tint: '#99481a', ground: 'xiadixydb', banner: `${OWN}monthTargetPanel-bg1.png`,
  },
  Month_DuelTarget: {
    kind: 'targets', type: 11, page: P.monthDuelTargetPanel, dot: R.duelTarget, madeAt: P.arenaMainPanel, link: Text.goToArena, hidesRound: true, host: MONTH,
    tint: '#a5152a', ground: 'xiadixydb', banner: `${OWN}monthTargetPanel-bg2.png`,
  },
  // other pages and offers
  Type_SpecialShop: {
    kind: 'packs', type: 12, page: P.weekSpecialSellPanel, dot: R.specialShop, family: F.Type_ProgressAward, awardDay: 'today', forGold: 'all', host: WEEK,
    tint: '#c8401a', ground: 'xiadimhlb', banner: 'outPic/temailibaoshangtu.jpg', tip: '材料大礼包，限时出售！',
  },
  Type_DouDouCat: { kind: 'other', type: 15, page: P.douDouCatTabView },
  Week_WishEasterEgg: { kind: 'other', type: 5, page: P.wishEasterEggTabView, awardDay: 'running' },
  Week_boxEasterEgg: { kind: 'other', type: 6, page: P.boxEasterEggTabView, awardDay: 'running' },
  WitchExpress: { kind: 'other', type: 16, page: P.witchExpressPanel, ownFamily: F.Type_WitchExpress, awardDay: 'none' },
  Type_GrowthTrain: { kind: 'other', type: 17, page: P.growthTrainPanel },
  Type_GrowthTrainGift: { kind: 'other', type: 18, page: P.growthTrainPanel, ownFamily: F.Type_GrowthTrain, awardDay: 'today' },
  Type_GemGift: { kind: 'other', type: 19, page: P.gemGiftPanel, ownFamily: F.Type_GemGift, awardDay: 'start' },
  Type_MadeGift: { kind: 'other', type: 20, page: P.madeGiftTabView },
  // passes
  ProgressAward_JueDou: {
    kind: 'pass', type: 7, page: P.jueDouBaoDianPanel, dot: R.jueDouBaoDian, family: F.Type_ProgressAward, pair: Pair.duelPass,
    advert: P.jueDouBaoDianLoginPanel, greets: true,
    ground: 'ruby', banner: `${PASS}juedoubaodianditu.png`, poster: 'juedoubaodianwenzi',
    titles: LEVELS, desc: Text.passHint, rules: [Text.arenaPassRules, Text.arenaPassRulesTitle], levelName: Text.arenaPass, icon: 1201010, go: P.arenaMainPanel,
  },
  ProgressAward_ShouLing: {
    kind: 'pass', type: 8, page: P.shouLingBaoDianPanel, dot: R.shouLingBaoDian, family: F.Type_ShouLingGift, pair: Pair.bossPass,
    advert: P.shouLingBaoDianLoginPanel, greets: true,
    ground: 'night', banner: `${PASS}shoulingbaodianditu.png`, poster: 'shoulingbaodianwenzi',
    titles: LEVELS, desc: Text.passHint, rules: [Text.bossPassRules, Text.bossPassRulesTitle], levelName: Text.bossPass, icon: 1201011, go: P.bossMainPanel,
  },
  ProgressAward_MaoXian: {
    kind: 'pass', type: 9, page: P.riskHandbookPanel, list: P.riskHandbookPassPanel, dot: R.riskHandbook, family: F.Type_MaoXianGift, pair: Pair.adventurePass,
    advert: P.maoXianBaoDianLoginPanel, greets: true,
    ground: 'leaf', banner: `${PASS}maoxiantopbg.png`, poster: 'maoxianbaodianwenzi',
    titles: [Text.towerPassLevel, Text.towerPassFree, Text.towerPassAdvanced], rules: [Text.handbookRules], levelName: Text.handbook, icon: 'maoxianxunzhang',
  },
  ProgressAward_DiCheng: {
    kind: 'pass', type: 21, page: P.diChengBaoDianPanel, dot: R.diChengBaoDian, family: F.Type_DiChengGift, pair: Pair.towerPass,
    showsExp: true, advert: P.diChengBaoDianLoginPanel,
    ground: 'violet', banner: 'outPic/dichengbaodianBANNER.png', poster: 'dichengbaodianwenzi',
    titles: [SharedText.floors, Text.passFree, Text.passAdvanced], desc: Text.towerPassHint, rules: [Text.towerPassRules], go: P.advancePrisonMainPanel, floorText: Text.floorsPassed,
  },
  ProgressAward_ShiKong: {
    kind: 'pass', type: 22, page: P.shiKongBaoDianPanel, dot: R.shiKongBaoDian, family: F.Type_ShiKongGift, pair: Pair.realmPass,
    showsExp: true, advert: P.shiKongBaoDianLoginPanel,
    ground: 'teal', banner: 'outPic/shikongbaodianBANNER.png', poster: 'shikongbaodianwenzi',
    titles: [Text.gates, Text.passFree, Text.passAdvanced], desc: Text.realmPassHint, rules: [Text.realmPassRules], go: P.ShiKongMiJingPanel, floorText: Text.gatesPassed,
  },
  ProgressAward_ZhengTu: {
    kind: 'pass', type: 23, page: P.zhengTuBaoDianPanel, dot: R.zhengTuBaoDian, family: F.Type_ZhengTuGift, pair: Pair.roadPass,
    advert: P.zhengTuBaoDianLoginPanel, hidesAdvert: true,
    ground: 'copper', banner: 'outPic/zhengtubaodianBANNER.png', poster: 'zhengtubaodianwenzi',
    titles: [Text.journeyPassLevel, Text.journeyPassFree, Text.journeyPassAdvanced], desc: Text.journeyPassHint, rules: [Text.journeyPassRules, Text.journeyPass], levelName: Text.journeyPass, go: P.missionDailyPanel,
  },
  ProgressAward_Awakening: {
    kind: 'pass', type: 34, page: P.awakeningBaoDianPanel, dot: R.awakeningBaoDian, family: F.Type_AwakeningGift, pair: Pair.awakeningPass,
    ignoresSystem: true, showsExp: true, advert: P.awkeningBaoDianLoginPanel,
    ground: 'pink', banner: 'outPic/juxingbaodianditu.png', poster: 'juexingbaodianxiaoditu',
    titles: [Text.totalLevels, Text.journeyPassFree, Text.journeyPassAdvanced], rules: [Text.awakeningPassRules, Text.awakeningPassRulesTitle],
  },
  ProgressAward_Peerless1: { kind: 'track', type: 35, page: P.peerlessBaoDianPanel, dot: R.peerlessBaoDian, ownFamily: F.Type_PeerlessGift, pair: Pair.peerlessPass1, advert: P.peerlessBaoDianLoginPanel },
  ProgressAward_Peerless2: { kind: 'track', type: 36, page: P.peerlessBaoDianPanel, dot: R.peerlessBaoDian, ownFamily: F.Type_PeerlessGift, pair: Pair.peerlessPass2 },
  ProgressAward_Peerless3: { kind: 'track', type: 37, page: P.peerlessBaoDianPanel, dot: R.peerlessBaoDian, ownFamily: F.Type_PeerlessGift, pair: Pair.peerlessPass3 },
  ProgressAward_Peerless4: { kind: 'track', type: 38, page: P.peerlessBaoDianPanel, dot: R.peerlessBaoDian, ownFamily: F.Type_PeerlessGift, pair: Pair.peerlessPass4 },
  ProgressAward_Peerless5: {
    kind: 'window', type: 39, page: P.peerlessBaoDianPanel, dot: R.peerlessBaoDian, ownFamily: F.Type_PeerlessGift, advert: P.peerlessBaoDianLoginPanel,
    banner: 'outPic/jsbdpanelJSBDdaditu.png', poster: 'jueshibaodianxiaoditu', titles: [Text.days, Text.towerPassFree, Text.journeyPassAdvanced],
  },
  ProgressAward_Garden: {
    kind: 'window', type: 46, page: P.gardenActivityBaoDianPanel, dot: R.gardenActivityBaoDianRed, ownFamily: F.Type_GardenBaoDian, pair: Pair.minePass,
    banner: 'outPic/HYBDBGditu.png', poster: 'HYBDdadituxiao01', titles: LEVELS,
  },
  // star patterns
  Type_StarPatternActivity: { kind: 'promotion', type: 24, page: P.starPatternActivityPanel, dot: R.starPatternActivity, group: P.starPatternDaBiaoBasePanel, awardDay: 'none', ownFamily: F.Type_StarPatternActivity },
  Type_StarPatternGift: {
    kind: 'packs', type: 25, page: P.starPatternGiftPanel, dot: R.starPatternGift, family: F.Type_StarPatternGift, awardDay: 'today', forGold: 'one',
    tint: '#7a33d6', ground: 'XJDBxiatu', banner: 'outPic/xuyuanlibaoshangtuaaa.jpg', band: 'MRTHJMhtbtdmanghe2', tip: '特价优惠，助力星辰耀四方！',
  },
  Type_StarPatternTaskActivity: { kind: 'tasks', type: 26, page: P.starPatternTaskPanel, dot: R.starPatternTaskRed, taskType: T.StarPattentTask_Type, tint: '#0d8a84', banner: 'outPic/starPatternTaskTop.jpg' },
  StarPattern_StarLv: {
    kind: 'targets', type: 27, page: P.starPatternStarTargetPanel, dot: R.starPatternTarget, madeAt: P.starPatternTabView, hidesRound: true, onlyFirstRun: true, rules: Text.patternTargetRules,
    tint: '#3a3aa8', ground: 'XWXJDBxiatu', banner: 'outPic/XWXJDBshangtu.jpg', band: 'CJDBTitleImg',
  },
  StarPattern_Lottery: {
    kind: 'targets', type: 28, page: P.starPatternLotteryTargetPanel, dot: R.starPatternLotteryTarget, madeAt: P.starPatternChouJiangTabView,
    tint: '#c42f74', ground: 'CJDBxiatu', banner: 'outPic/CJDBshangtu.jpg', band: 'CJDBTitleImg',
  },
  // artifacts
  Type_ShenBingLiQiActivity: { kind: 'promotion', type: 29, page: P.shenBingLiQiPanel, dot: R.shenBingLiQiActivity, group: P.shenqiDaBiaoBasePanel, awardDay: 'none', ownFamily: F.Type_ShenBingLiQiActivity },
  Type_ShenBingGift: {
    kind: 'packs', type: 30, page: P.shenqiGiftPanel, dot: R.shenQiGift, family: F.Type_ShenBingGift, awardDay: 'today', forGold: 'one',
    tint: '#a5152a', ground: 'xiadiXYLB', banner: 'outPic/shenqilibaoshangtu.png', band: 'MRTHJMhtbtdmanghe3', tip: '特价优惠  助力神器展锋芒！',
  },
  Type_ShenqiTaskActivity: { kind: 'tasks', type: 31, page: P.shenqiTaskPanel, dot: R.shenQiTaskRed, taskType: T.ShenqiTask_Type, tint: '#99481a', banner: 'outPic/shengqirenwuditu.jpg' },
  Shenqi_StarLv: {
    kind: 'targets', type: 32, page: P.shenqiStarTargetPanel, dot: R.shenBingStarTarget, madeAt: P.artifactHandBoxPanel, hidesRound: true, onlyFirstRun: true, rules: Text.artifactTargetRules,
    tint: '#c8401a', ground: 'XJDBxiatu', banner: 'outPic/XJDBshangtu.jpg', band: 'XJDBTitleImg',
  },
  Shenqi_Egg: {
    kind: 'targets', type: 33, page: P.shenqiEggTargetPanel, dot: R.shenBingEggTarget, madeAt: P.eggHousePanel, rules: Text.eggTargetRules,
    tint: '#b06a10', ground: 'SQZDDBxiatu', banner: 'outPic/SQZDDBshangtu.jpg', band: 'XJDBTitleImg',
  },
  // island war
  Type_islandwarTarget: {
    kind: 'targets', type: 40, page: P.zhengBaActivityTargetPanel, dot: R.zhengBaActivityTarget, madeAt: P.islandwarMainPanel, hidesRound: true, war: 'island',
    tint: '#0d8a84', ground: 'ZBDBxiatu', banner: 'outPic/ZBDBshangtu.jpg', band: 'XJDBTitleImg',
  },
  Type_islandwarGift: {
    kind: 'packs', type: 41, page: P.zhengBaActivityGiftPanel, dot: R.zhengBaActivityGift, family: F.Type_TianYuGift, awardDay: 'today', forGold: 'one', war: 'island', ad: AdType.Type_TianYuGift,
    tint: '#1d63c4', ground: 'xiatuTYLB', banner: 'outPic/TYLBshangtu.jpg', band: 'MRTHJMhtbtdmanghe', tip: Text.warPackHint,
  },
  ProgressAward_islandwarBaoDian: {
    kind: 'pass', type: 42, page: P.tianYuzhengBaBaoDianPanel, dot: R.zhengBaActivityBaodian, family: F.Type_TianYuBaoDian, war: 'island', pair: Pair.islandPass,
    ground: 'sky', banner: 'outPic/tianyubaodianditu.png', poster: 'tianyubaodianxiaoditu',
    titles: EVENT, rules: [Text.islandPassRules, Text.islandPassRulesTitle], icon: 'tianyubaodianXTB', go: P.missionDailyPanel,
  },
  // farm war
  Type_ZhuanYuangGift: {
    kind: 'packs', type: 43, page: P.farmActivityGiftPanel, dot: R.farmActivityGift, family: F.Type_ZhuangYuanGift, awardDay: 'today', forGold: 'one', war: 'farm', ad: AdType.Type_ZhuangyuanGift,
    tint: '#24792a', ground: 'ZYLBxiatu', banner: 'outPic/ZYLBshangtu.jpg', band: 'MRTHJMhtbtdmanghe', tip: Text.warPackHint,
  },
  Type_ZhuangYuanTarget: {
    kind: 'targets', type: 44, page: P.farmActivityTargetPanel, dot: R.farmActivityTarget, madeAt: P.farmMainPanel, hidesRound: true, war: 'farm',
    tint: '#7d4319', ground: 'ZYDBxiatu', banner: 'outPic/ZYDBshangtu.jpg', band: 'XJDBTitleImg',
  },
  ProgressAward_ZhuangYuan: {
    kind: 'pass', type: 45, page: P.farmActivityBaoDianPanel, dot: R.farmActivityBaodian, family: F.Type_ZhuangYuanBaoDian, war: 'farm', pair: Pair.farmPass,
    ignoresSystem: true,
    ground: 'wood', banner: 'outPic/zhuangyuanbaodianditu.png', poster: 'zhuangyuanbaodianwenzi',
    titles: EVENT, desc: Text.farmPassHint, rules: [Text.farmPassRules, Text.farmPassRulesTitle], icon: 'zhuangyuanbaodianXTB', go: P.missionDailyPanel,
  },
  // further offers
  ProgressAward_MountGift: { kind: 'other', type: 47, page: P.mountGiftAwardPanel, ownFamily: F.Type_MountGift, awardDay: 'none' },
  CumulativeRecharge_Gift: { kind: 'other', type: 48, page: P.accumulatedRechargePanel, awardDay: 'start' },
  DailyDouble_Gift: { kind: 'other', type: 49, page: P.dailyDoublePanel, ownFamily: F.Type_DailyDouble, awardDay: 'none' },
  Type_OnlineAward: { kind: 'other', type: 54, page: P.onlineAwardPanel },
  // mounts
  Type_MountsGift1: { kind: 'promotion', type: 50, page: P.mountsActPanel, dot: R.mountsActRed, group: P.mountsActBasePanel, awardDay: 'none', ownFamily: F.Type_MountsGift1 },
  Type_MountsGift2: {
    kind: 'packs', type: 51, page: P.mountsActGiftPanel, dot: R.mountsActGiftRed, family: F.Type_MountsGift2, awardDay: 'today', forGold: 'one',
    tint: '#c8401a', ground: 'xiadiXYLB', banner: 'outPic/activity/top1403.jpg', band: 'MRTHJMhtbtdmanghe3', tip: '',
  },
  Type_MountsTask: { kind: 'tasks', type: 52, page: P.mountsActTaskPanel, dot: R.mountsActTaskRed, taskType: T.Mounts_Type, tint: '#24792a', banner: 'outPic/activity/top1404.jpg' },
  Type_MountsLotteryTarget: {
    kind: 'targets', type: 53, page: P.mountsActLotteryTargetPanel, dot: R.mountsActLotteryTarget, madeAt: P.mountsActLotteryPanel,
    tint: '#b06a10', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1405.jpg', band: 'XJDBTitleImg',
  },
  Type_MountTreasure: { kind: 'other', type: 63, page: P.mountsActLotteryPanel },
  // wings
  Type_WingGift1: { kind: 'promotion', type: 55, page: P.wingActPanel, dot: R.wingActRed, group: P.wingActBasePanel, awardDay: 'none', ownFamily: F.Type_WingGift1 },
  Type_WingGift2: {
    kind: 'packs', type: 56, page: P.wingActGiftPanel, dot: R.wingActGiftRed, family: F.Type_WingGift2, awardDay: 'today', forGold: 'one',
    tint: '#c42f74', ground: 'xiadiXYLB', banner: 'outPic/activity/top1413.jpg', tip: '',
  },
  Type_WingTask: { kind: 'tasks', type: 57, page: P.wingActTaskPanel, dot: R.wingActTaskRed, taskType: T.Wing_Type, tint: '#1d63c4', banner: 'outPic/activity/top1414.jpg' },
  Type_WingLotteryTarget: {
    kind: 'targets', type: 58, page: P.wingActLotteryTargetPanel, dot: R.wingActLotteryTarget, madeAt: P.wingActLotteryPanel,
    tint: '#3a3aa8', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1415.jpg',
  },
  Type_WingTreasure: { kind: 'other', type: 64, page: P.wingActLotteryPanel },
  // elves
  Type_ElfGift1: { kind: 'promotion', type: 59, page: P.elfActPanel, dot: R.elfActRed, group: P.elfActBasePanel, awardDay: 'none', ownFamily: F.Type_ElfGift1 },
  Type_ElfGift2: {
    kind: 'packs', type: 60, page: P.elfActGiftPanel, dot: R.elfActGiftRed, family: F.Type_ElfGift2, awardDay: 'today', forGold: 'one',
    tint: '#7a33d6', ground: 'xiadiXYLB', banner: 'outPic/activity/top1423.jpg', tip: '',
  },
  Type_ElfTask: { kind: 'tasks', type: 61, page: P.elfActTaskPanel, dot: R.elfActTaskRed, taskType: T.Elf_Type, tint: '#0d8a84', banner: 'outPic/activity/top1424.jpg' },
  Type_ElfLotteryTarget: {
    kind: 'targets', type: 62, page: P.elfActLotteryTargetPanel, dot: R.elfActLotteryTarget, madeAt: P.elfActLotteryPanel,
    tint: '#99481a', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1425.jpg',
  },
  Type_ElfTreasure: { kind: 'other', type: 65, page: P.elfActLotteryPanel },
  // the treasure bowl
  Type_AccumulatedTreasure: { kind: 'other', type: 66, page: P.accumulatedTreasurePanel },
} as const satisfies Readonly<Record<string, AnyActivity>>

type Activities = typeof activities
export type ActivityName = keyof Activities
/** The names of the activities of some kinds. */
export type NamesOf<Kind extends AnyActivity['kind']> = {
  [Name in ActivityName]: Activities[Name]['kind'] extends Kind ? Name : never
}[ActivityName]

/** Types of timed activities, by name. */
export const ActivityTypeId = Object.fromEntries(Object.entries(activities).map(([name, { type }]) => [name, type])) as {
  readonly [Name in ActivityName]: Activities[Name]['type']
}
