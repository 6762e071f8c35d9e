import { PanelId as P } from '#config/panels/panelId.table'
import { ActivityTypeId as A } from '../week/activityTypeId.table'

/** What tells one pass page from another. Numbers without a note are text ids; pictures lie below `resources/ui/`. */
export interface PassPage {
  type: number
  banner: string
  /** The colour of the ground behind the list. */
  ground: string
  titles: readonly [number, number, number]
  desc?: number
  rules: readonly [desc: number, title?: number]
  /** The pass's name in the question before levels are bought. Only these pages show money and the plus. */
  levelName?: number
  /** A picture of the money sheet by its number, or one of the page's own sheet. */
  icon?: number | string
  /** The panel that the go button opens. */
  go?: number
  /** Text for the floor that was reached. Passes with this text have no countdown. */
  floorText?: number
}

const LEVELS = [10000824, 10000825, 10000826] as const
const EVENT = [10001238, 10001239, 10001240] as const
const OWN = 'progressRewardsPanel/progressRewardsPanel-'

export const passPages: Readonly<Record<number, PassPage>> = {
  [P.jueDouBaoDianPanel]: {
    type: A.ProgressAward_JueDou, banner: `${OWN}juedoubaodianditu.png`, ground: 'ruby', titles: LEVELS, desc: 10000858,
    rules: [10000821, 10000823], levelName: 10000731, icon: 1201010, go: P.arenaMainPanel,
  },
  [P.shouLingBaoDianPanel]: {
    type: A.ProgressAward_ShouLing, banner: `${OWN}shoulingbaodianditu.png`, ground: 'night', titles: LEVELS, desc: 10000858,
    rules: [10000820, 10000822], levelName: 10000730, icon: 1201011, go: P.bossMainPanel,
  },
  [P.riskHandbookPassPanel]: {
    type: A.ProgressAward_MaoXian, banner: `${OWN}maoxiantopbg.png`, ground: 'leaf', titles: [10000967, 10000968, 10000969],
    rules: [10000772], levelName: 10000769, icon: 'maoxianxunzhang',
  },
  [P.diChengBaoDianPanel]: {
    type: A.ProgressAward_DiCheng, banner: 'outPic/dichengbaodianBANNER.png', ground: 'violet', titles: [10000834, 10000825, 10000826],
    desc: 10000981, rules: [10000983], go: P.advancePrisonMainPanel, floorText: 10000980,
  },
  [P.shiKongBaoDianPanel]: {
    type: A.ProgressAward_ShiKong, banner: 'outPic/shikongbaodianBANNER.png', ground: 'teal', titles: [10001021, 10000825, 10000826],
    desc: 10000988, rules: [10000986], go: P.ShiKongMiJingPanel, floorText: 10000401,
  },
  [P.zhengTuBaoDianPanel]: {
    type: A.ProgressAward_ZhengTu, banner: 'outPic/zhengtubaodianBANNER.png', ground: 'copper', titles: [10000989, 10000990, 10000991],
    desc: 10000992, rules: [10000994, 10000993], levelName: 10000993, go: P.missionDailyPanel,
  },
  [P.awakeningBaoDianPanel]: {
    type: A.ProgressAward_Awakening, banner: 'outPic/juxingbaodianditu.png', ground: 'pink', titles: [10001157, 10000990, 10000991],
    rules: [10001156, 10001155],
  },
  [P.tianYuzhengBaBaoDianPanel]: {
    type: A.ProgressAward_islandwarBaoDian, banner: 'outPic/tianyubaodianditu.png', ground: 'sky', titles: EVENT,
    rules: [10001248, 10001247], icon: 'tianyubaodianXTB', go: P.missionDailyPanel,
  },
  [P.farmActivityBaoDianPanel]: {
    type: A.ProgressAward_ZhuangYuan, banner: 'outPic/zhuangyuanbaodianditu.png', ground: 'wood', titles: EVENT, desc: 10001261,
    rules: [10001259, 10001260], icon: 'zhuangyuanbaodianXTB', go: P.missionDailyPanel,
  },
}

/** The log-in adverts: their pass, and the panel that their button opens. */
export const passAdverts: Readonly<Record<number, readonly [type: number, page: number]>> = {
  [P.jueDouBaoDianLoginPanel]:   [A.ProgressAward_JueDou,    P.jueDouBaoDianPanel],
  [P.shouLingBaoDianLoginPanel]: [A.ProgressAward_ShouLing,  P.shouLingBaoDianPanel],
  [P.maoXianBaoDianLoginPanel]:  [A.ProgressAward_MaoXian,   P.riskHandbookPanel],
  [P.shiKongBaoDianLoginPanel]:  [A.ProgressAward_ShiKong,   P.shiKongBaoDianPanel],
  [P.diChengBaoDianLoginPanel]:  [A.ProgressAward_DiCheng,   P.diChengBaoDianPanel],
  [P.zhengTuBaoDianLoginPanel]:  [A.ProgressAward_ZhengTu,   P.zhengTuBaoDianPanel],
  [P.awkeningBaoDianLoginPanel]: [A.ProgressAward_Awakening, P.awakeningBaoDianPanel],
  [P.peerlessBaoDianLoginPanel]: [A.ProgressAward_Peerless5, P.peerlessBaoDianPanel],
}

/** The heads of the buy pages and adverts in `outPic`, by the activity of the pass. */
export const passPosters: Readonly<Record<number, string>> = {
  [A.ProgressAward_JueDou]:           'juedoubaodianwenzi',
  [A.ProgressAward_ShouLing]:         'shoulingbaodianwenzi',
  [A.ProgressAward_MaoXian]:          'maoxianbaodianwenzi',
  [A.ProgressAward_ShiKong]:          'shikongbaodianwenzi',
  [A.ProgressAward_DiCheng]:          'dichengbaodianwenzi',
  [A.ProgressAward_ZhengTu]:          'zhengtubaodianwenzi',
  [A.ProgressAward_Awakening]:        'juexingbaodianxiaoditu',
  [A.ProgressAward_islandwarBaoDian]: 'tianyubaodianxiaoditu',
  [A.ProgressAward_ZhuangYuan]:       'zhuangyuanbaodianwenzi',
  [A.ProgressAward_Peerless5]:        'jueshibaodianxiaoditu',
  [A.ProgressAward_Garden]:           'HYBDdadituxiao01',
}
