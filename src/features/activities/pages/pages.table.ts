import { PanelId as P } from '#config/panels/panelId.table'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

/** What sets one gift or target page apart from the others. */
export interface ActivityPage {
  type: number
  /** Picture of the view's sheet behind the list, and the colour of the banner above it. */
  ground: string
  tint: string
  /** Address below `resources/ui/`. */
  banner: string
  /** Words or a text id; target pages show their round here, unless `hidesRound` is set. */
  tip?: string | number
  hidesRound?: boolean
  moneys?: 'gold' | 'gold and copper'
  link?: readonly [textId: number, panelId: number]
  /** Text id. */
  rules?: number
  /** The host that loads the page and lays its tab row over it. Other pages are tabs of a group. */
  host?: number
}

const [WEEK, MONTH] = [P.weekBasePanel, P.monthBasePanel]
const BOTH = 'gold and copper'
const OWN = 'weekBlindBoxGiftPanel/'

export const activityPages: Readonly<Record<number, ActivityPage>> = {
  [P.weekBlindBoxGiftPanel]:         { type: A.Week_BlindBoxGift,        tint: '#7a33d6', ground: 'xiadimhlb',   banner: `${OWN}weekBlindBoxGiftPanel-manghelibaoshangtu.png`, host: WEEK },
  [P.weekWishGiftPanel]:             { type: A.Week_WishGift,            tint: '#c42f74', ground: 'xiadimhlb',   banner: 'outPic/xuyuanlibaoshangtu.jpg',    host: WEEK },
  [P.weekInteractGiftPanel]:         { type: A.Week_InteractGift,        tint: '#0d8a84', ground: 'xiadimhlb',   banner: 'outPic/hudonglibaoshangtu.jpg',    host: WEEK, tip: '快去和猫咪玩耍吧！' },
  [P.weekSpecialSellPanel]:          { type: A.Type_SpecialShop,         tint: '#c8401a', ground: 'xiadimhlb',   banner: 'outPic/temailibaoshangtu.jpg',     host: WEEK, tip: '材料大礼包，限时出售！', moneys: 'gold' },
  [P.starPatternGiftPanel]:          { type: A.Type_StarPatternGift,     tint: '#7a33d6', ground: 'XJDBxiatu',   banner: 'outPic/xuyuanlibaoshangtuaaa.jpg', moneys: BOTH, tip: '特价优惠，助力星辰耀四方！' },
  [P.shenqiGiftPanel]:               { type: A.Type_ShenBingGift,        tint: '#a5152a', ground: 'xiadiXYLB',   banner: 'outPic/shenqilibaoshangtu.png',    moneys: BOTH, tip: '特价优惠  助力神器展锋芒！' },
  [P.zhengBaActivityGiftPanel]:      { type: A.Type_islandwarGift,       tint: '#1d63c4', ground: 'xiatuTYLB',   banner: 'outPic/TYLBshangtu.jpg',           moneys: BOTH, tip: 10001184 },
  [P.farmActivityGiftPanel]:         { type: A.Type_ZhuanYuangGift,      tint: '#24792a', ground: 'ZYLBxiatu',   banner: 'outPic/ZYLBshangtu.jpg',           moneys: BOTH, tip: 10001184 },
  [P.mountsActGiftPanel]:            { type: A.Type_MountsGift2,         tint: '#c8401a', ground: 'xiadiXYLB',   banner: 'outPic/activity/top1403.jpg',      moneys: BOTH, tip: '' },
  [P.wingActGiftPanel]:              { type: A.Type_WingGift2,           tint: '#c42f74', ground: 'xiadiXYLB',   banner: 'outPic/activity/top1413.jpg',      moneys: BOTH, tip: '' },
  [P.elfActGiftPanel]:               { type: A.Type_ElfGift2,            tint: '#7a33d6', ground: 'xiadiXYLB',   banner: 'outPic/activity/top1423.jpg',      moneys: BOTH, tip: '' },

  [P.weekBlindBoxAchievePanel]:      { type: A.Week_BlindBoxAchieve,     tint: '#b06a10', ground: 'XJDBxiatu',   banner: 'outPic/manghedabiaoshangtu.jpg',   host: WEEK },
  [P.weekWishAchievePanel]:          { type: A.Week_WishAchieve,         tint: '#1d63c4', ground: 'xiadixydb',   banner: 'outPic/xuyuandabiaoshangtu.jpg',   host: WEEK },
  [P.weekInteractAchievePanel]:      { type: A.Week_InteractAchieve,     tint: '#24792a', ground: 'xiadixydb',   banner: 'outPic/hudongdabiaoshangtu.jpg',   host: WEEK, link: [10000861, P.douDouCatTabView] },
  [P.monthEggTargetPanel]:           { type: A.Month_EggTarget,          tint: '#99481a', ground: 'xiadixydb',   banner: `${OWN}monthTargetPanel-bg1.png`,   host: MONTH, hidesRound: true, link: [10000738, P.eggHousePanel] },
  [P.monthDuelTargetPanel]:          { type: A.Month_DuelTarget,         tint: '#a5152a', ground: 'xiadixydb',   banner: `${OWN}monthTargetPanel-bg2.png`,   host: MONTH, hidesRound: true, link: [10000737, P.arenaMainPanel] },
  [P.starPatternStarTargetPanel]:    { type: A.StarPattern_StarLv,       tint: '#3a3aa8', ground: 'XWXJDBxiatu', banner: 'outPic/XWXJDBshangtu.jpg',         hidesRound: true, rules: 10001089 },
  [P.starPatternLotteryTargetPanel]: { type: A.StarPattern_Lottery,      tint: '#c42f74', ground: 'CJDBxiatu',   banner: 'outPic/CJDBshangtu.jpg' },
  [P.shenqiStarTargetPanel]:         { type: A.Shenqi_StarLv,            tint: '#c8401a', ground: 'XJDBxiatu',   banner: 'outPic/XJDBshangtu.jpg',           hidesRound: true, rules: 10001103 },
  [P.shenqiEggTargetPanel]:          { type: A.Shenqi_Egg,               tint: '#b06a10', ground: 'SQZDDBxiatu', banner: 'outPic/SQZDDBshangtu.jpg',         rules: 10001102 },
  [P.zhengBaActivityTargetPanel]:    { type: A.Type_islandwarTarget,     tint: '#0d8a84', ground: 'ZBDBxiatu',   banner: 'outPic/ZBDBshangtu.jpg',           hidesRound: true },
  [P.farmActivityTargetPanel]:       { type: A.Type_ZhuangYuanTarget,    tint: '#7d4319', ground: 'ZYDBxiatu',   banner: 'outPic/ZYDBshangtu.jpg',           hidesRound: true },
  [P.mountsActLotteryTargetPanel]:   { type: A.Type_MountsLotteryTarget, tint: '#b06a10', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1405.jpg' },
  [P.wingActLotteryTargetPanel]:     { type: A.Type_WingLotteryTarget,   tint: '#3a3aa8', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1415.jpg' },
  [P.elfActLotteryTargetPanel]:      { type: A.Type_ElfLotteryTarget,    tint: '#99481a', ground: 'SQZDDBxiatu', banner: 'outPic/activity/top1425.jpg' },
}

/** The bands behind the titles of rows, by activity type; other types keep the row's own. */
export const titleBands: Readonly<Record<number, string>> = {
  [A.Type_StarPatternGift]:     'MRTHJMhtbtdmanghe2',
  [A.Type_ShenBingGift]:        'MRTHJMhtbtdmanghe3',
  [A.Type_MountsGift2]:         'MRTHJMhtbtdmanghe3',
  [A.Type_islandwarGift]:       'MRTHJMhtbtdmanghe',
  [A.Type_ZhuanYuangGift]:      'MRTHJMhtbtdmanghe',
  [A.StarPattern_StarLv]:       'CJDBTitleImg',
  [A.StarPattern_Lottery]:      'CJDBTitleImg',
  [A.Shenqi_StarLv]:            'XJDBTitleImg',
  [A.Shenqi_Egg]:               'XJDBTitleImg',
  [A.Type_islandwarTarget]:     'XJDBTitleImg',
  [A.Type_ZhuangYuanTarget]:    'XJDBTitleImg',
  [A.Type_MountsLotteryTarget]: 'XJDBTitleImg',
}

/** Where the progress towards the targets of an activity is made. */
export const targetLinks: Readonly<Record<number, number>> = {
  [A.Week_WishAchieve]:         P.wishBoxPanel,
  [A.Week_BlindBoxAchieve]:     P.blindBoxPanel,
  [A.Month_EggTarget]:          P.eggHousePanel,
  [A.Shenqi_Egg]:               P.eggHousePanel,
  [A.Month_DuelTarget]:         P.arenaMainPanel,
  [A.Week_InteractAchieve]:     P.douDouCatTabView,
  [A.StarPattern_StarLv]:       P.starPatternTabView,
  [A.StarPattern_Lottery]:      P.starPatternChouJiangTabView,
  [A.Shenqi_StarLv]:            P.artifactHandBoxPanel,
  [A.Type_islandwarTarget]:     P.islandwarMainPanel,
  [A.Type_ZhuangYuanTarget]:    P.farmMainPanel,
  [A.Type_MountsLotteryTarget]: P.mountsActLotteryPanel,
  [A.Type_WingLotteryTarget]:   P.wingActLotteryPanel,
  [A.Type_ElfLotteryTarget]:    P.elfActLotteryPanel,
}
