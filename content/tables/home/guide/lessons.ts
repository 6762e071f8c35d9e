/*
 * Writes the lessons of the guide, from the first fight to the last system, as rows for the step
 * table. A call of `lesson` takes the gate, a group, a name and the steps in the order in which
 * the player moves through the panels, and its rows are spread into one of several lists that are
 * joined at the end. Helpers build the usual kinds of step, and fields spread or written after a
 * helper override what it has set. Many gates are looked up with `gateOf`, so those lessons follow
 * when a system opens earlier or later; plain numbers have to be moved by hand.
 */
import { GuideGroup as G } from '#config/guide/guideGroup.table'
import { GuideLink } from '#config/guide/guideLink.table'
import { GuideStep as S } from '#config/guide/guideStep.table'
import { PanelId as P } from '#config/panels/panelId.table'
import { PropertyId } from '#config/properties/propertyId.table'
import { gemLine } from '#features/gear/gem/gemTemplateList'
import { IconId } from '#features/home/icons/iconId.table'
import { setting } from '../../defines/setting'
import { inWords } from '../../numerals'
import { FIRST_PAY_HERO } from '../../rules'
import { sayAs } from '../../texts'
import { DAILY_BOSS_GATE, dayOf, gateOf } from '../systems'
import {
  announce, archer, archerName, Box, fingerAt, lesson, mentor, type Panel, player, point, pointAtLink, pointAtTab, prompt,
  type Row, type Step, tabOf, talk, talkAt, trial,
} from './steps'

// The first hour. Gates that give a new hero (2, 4, 6, 8, 129) have no lesson, since the guide would hide the hero's screen.
// Items needed for a lesson are given by its gate, see `LESSON_GIFTS` in server/features/home/gates.ts.

const { high, middle, overButton, overChat, low } = Box
/**
 * Read from the settings so that the mentor's promise of free wishes a day stays true when the
 * setting changes. Only the second value is needed for the text.
 */
const [, freeWishes] = setting('DrawCardFreeTimes')
/** Hides 跳过 where a hasty tap would hit it, or where it would also skip what the player has not seen yet. */
const NO_SKIP: Step = { skip: 1 }
/** For texts about the battlefield, which must stay visible. */
const IN_SIGHT: Step = { panel_id: P.fightPanel, is_black: false }
/** Waits for the screen of a new hero, which must not be dimmed. */
const reveal = (id: number): Step => ({ ...point(id, 'newHeroGetPanel', 0), is_black: false, skip: 1 })
/**
 * Ends a lesson that has led the player away from the battlefield, by pointing at the tab of the
 * fight. The lessons on upgrading heroes, blind boxes and equipment close with it.
 */
const backToFight = (words: string): Step => pointAtTab('fightPanel', mentor(words))

/**
 * Spoken by the mentor in the opening lesson. It has a number of its own because the same line
 * also exists in a second wording.
 */
const GREETING = sayAs(2, '小哥，快跟上！晨曦之石被抢走了！')
// The same greeting with 姑娘 in place of 小哥. The steps refer only to the first wording, so a change
// to the story has to be made in both.
sayAs(30, '姑娘，快跟上！晨曦之石被抢走了！')

/**
 * Settings such as `NO_SKIP` can go to a whole lesson as its last argument or be spread into a
 * single step, as for closing the food panel. `announce`, `pointAtLink` and `talkAt` take no step
 * id, so the food lesson adds `S.Gourmet_Open` and `S.Gourmet_Area_Click` after the spread.
 * `reveal` must come directly after the tap that brings a hero, since its step belongs to the
 * panel of the new hero and not to the one just used. Gate 1 has two lessons, and the one with
 * `openDay` stands first.
 */
const firstSteps: Row[] = [
  ...lesson(-1, G.none, '', [{ ...prompt, id: S.Fight_Guide_ID }]),
  ...lesson(0, G.opening, '远征', [
    // The fight is already on, so the hint for it comes before the player's answer.
    talk(mentor(GREETING), mentor('我来开路，你点点屏幕就能帮我！'), player('没有它，明天就不会天亮了……追！')),
  ], { is_black: false }),
  // The first gate is often won before the player has read the opening.
  ...lesson(1, 11, '远征', [talk(mentor('别的队伍已经出发好几天了。别慌，我们抄近路！'))], { openDay: 3, ...NO_SKIP }),
  ...lesson(1, 2, '英雄升级', [
    pointAtTab('heroMainPanel', mentor('漂亮！捡到的铜币别攒着，跟我来。')),
    point(S.Hero_Up_Btn, 'heroMainPanel', low, mentor('队长先升级，我们才能跟着升。')),
    point(S.Hero_Upgrade_Btn, 'heroMainPanel', low, mentor('轮到我了！放心，这钱花得值。')),
    backToFight('浑身是劲！回去找芽芽团试试手。'),
  ], NO_SKIP),
  ...lesson(3, 3, '主线任务', [
    { ...talkAt(high, mentor('下面是主线任务，发光了就点它领奖。'), player('不知道做什么的时候，就跟着它走。')), ...IN_SIGHT },
  ]),
  ...lesson(gateOf('blindBoxPanel'), G.blindBox, '盲盒', [
    announce('blindBoxPanel', '盲盒', tabOf('blindBoxPanel')),
    pointAtTab('blindBoxPanel', mentor('捡到个盒子……里面好像有人在敲！')),
    point(S.Bind_One_Btn, 'blindBoxPanel', overButton, mentor('快打开，别把人家闷坏了。')),
    reveal(S.New_Hero_Close),
    backToFight('又多一位伙伴！在英雄页的布阵里可以换人上场。'),
  ], NO_SKIP),
  ...lesson(gateOf('equipMainPanel') + 1, 6, '装备', [
    announce('equipMainPanel', '装备', tabOf('equipMainPanel')),
    pointAtTab('equipMainPanel', mentor('我的剑都砍卷刃了，该修一修啦。')),
    point(S.Equip_OneKey_Btn, 'equipMainPanel', middle, mentor('有强化石就点这里，全身一起变强。')),
    // This text also fits if the tap was refused because of the leader's level.
    backToFight('装备升不过队长的等级，队长可要带头升级哦！'),
  ]),
  ...lesson(9, 8, '挂机收益', [
    announce('onHookPanel', '挂机收益', GuideLink.idleCat),
    { ...pointAtLink(GuideLink.idleCat, middle, mentor('这只猫一路都在帮我们捡钱，你不在的时候也是。')), ...fingerAt(50, 60) },
    point(S.OnHook_Btn, 'onHookPanel', high, mentor('常回来看看，钱袋满了它就不捡了。')),
  ]),
  ...lesson(gateOf('wishBoxPanel'), G.wish, '许愿池', [
    announce('wishBoxPanel', '许愿池', IconId.wishBox),
    pointAtLink(IconId.wishBox, middle, mentor('听说对着这个池子许愿，会有英雄应声而来。')),
    point(S.Wish_One_Btn, 'wishBoxPanel', overButton, player('那我要一个又强又不吃饭的。')),
    reveal(S.New_Hero_Close3),
    point(S.Wish_Close_Btn, 'wishBoxPanel', middle, mentor(`每天都能免费许${inWords(freeWishes)}次，明天再来！`)),
  ]),
  ...lesson(gateOf('gourmetSupplyPanel'), 7, '美食补给', [
    { ...announce('gourmetSupplyPanel', '美食补给', GuideLink.foodBubble), id: S.Gourmet_Open },
    { ...pointAtLink(GuideLink.foodBubble, overChat, mentor('等等，先别打……我的肚子叫得比怪物还响。')), id: S.Gourmet_Area_Click },
    point(S.Gourmet_Use_Btn, 'gourmetSupplyPanel', middle, mentor('吃饱了跑得快，打得也疼！')),
    { ...point(S.Gourmet_Close_Btn, 'gourmetSupplyPanel', low, mentor('嗝——好了，开打！')), ...NO_SKIP },
  ]),
]

/** The hero of the first recharge, with enough power to win the gate alone, and full anger. */
const TRIAL_HERO = `${FIRST_PAY_HERO},5,10,1000|${PropertyId.attack},1500|${PropertyId.defence},300|${PropertyId.hp},30000`

/**
 * The lessons at gates 17 and 18 tell one story: the archer offers help, fights in the `trial`
 * step between two talks, and then introduces herself before the recharge panel is named by a step
 * without words. Keep them on neighbouring gates and in this order. In the lesson on the journey
 * the third step is in `roleShapeLookPanel` and the fourth is back in `adventureTripPanel`, so the
 * tap in between has to stay. `fingerAt` accepts negative offsets, as for the journey's icon.
 */
const company: Row[] = [
  ...lesson(gateOf('eggHousePanel'), 12, '孵蛋小屋', [
    announce('eggHousePanel', '孵蛋小屋', IconId.eggHouse),
    pointAtLink(IconId.eggHouse, middle, mentor('蛋里可没有小鸡，运气好能孵出神器！去孵一个？')),
  ]),
  ...lesson(17, 9, '神秘的援军', [
    { ...talkAt(high, player('前面的魔物好多……'), archer('都歇着吧，这一关交给我。')), id: S.Recharge_In_Scene, ...IN_SIGHT },
    trial(TRIAL_HERO),
    { ...talkAt(high, archer('看好了，一个都别想跑。')), id: S.Recharge_In_Scene_Two, ...IN_SIGHT },
  ], { isShenhe: true }),
  ...lesson(18, 13, '首充豪礼', [
    // This text also fits a player who has skipped the fight.
    talk(player('你就是那位神箭手吧！要不要跟我们一起走？'), archer(`我叫${archerName}。想好了，就来这里找我。`)),
    { panel_id: P.firstRechargePanel },
  ], { isShenhe: true }),
  ...lesson(gateOf('clubMainPanel'), 14, '公会', [
    announce('clubMainPanel', '公会', IconId.club),
    talk(mentor('追魔物的不止我们。加入公会，路上有个照应。')),
  ]),
  ...lesson(22, 15, '功能预告', [
    pointAtLink(IconId.funcPreview, middle, mentor('前面还有什么？借你望远镜看看。')),
    { ...point(S.Dian_Gold, 'functionPreviewPanel', low, mentor('每开启一项功能，这里都有贺礼。')), ...fingerAt(45, 45) },
  ]),
  // The leader's screen is announced with the first thing that the player can do there.
  ...lesson(gateOf('leaderEquipOpenTabView'), 16, '主角', [
    announce('leaderMainPanel', '主角', GuideLink.leaderTab),
    pointAtLink(IconId.bag, high, mentor('队长也该有身像样的行头！背包里有只装备箱。')),
    { ...talkAt(middle, mentor('打开它，就能在主角那里穿上。')), panel_id: P.bagPanel },
  ]),
  ...lesson(38, 17, '冒险旅程', [
    { ...pointAtLink(IconId.adventureTrip, high, mentor('我们走过的每一步，都记在这里。')), ...fingerAt(-22, 0) },
    { ...point(S.Adventure_Role, 'adventureTripPanel', low, mentor('走到终点，这身衣服就是你的。')), ...fingerAt(40, 40) },
    { ...point(S.Adventure_Role_Shape, 'roleShapeLookPanel', low, player('这个我要定了！')), ...NO_SKIP },
    point(S.Adventure_Item, 'adventureTripPanel', low, mentor('那就从这件小事做起吧。')),
  ]),
]

/** Announces a mode and points to its card in the hub, then to its first fight. The last card is at the lower edge. */
const mode = (gate: number, group: number, panel: Panel, name: string, card: number, lure: string, about: string, ...more: Step[]): Row[] =>
  lesson(gate, group, name, [
    announce(panel, name, tabOf('copyMainPanel')),
    pointAtTab('copyMainPanel', mentor(lure)),
    point(card, 'copyMainPanel', card === S.LeaderCopy_Tab ? high : low, mentor(about)),
    ...more,
  ])

/**
 * `mode` supplies the announcement, the tab and the card; further steps lead on to the first
 * fight, and six modes stop at their card. Where a fight starts from a second panel, as in the
 * maze, the last step names that panel and must follow the one that opens it. `slice(1)` removes
 * the announcement because it is the first step in `mode`; putting another step before it there
 * would drop the wrong one here. The opening day in that lesson's text comes from `dayOf`, so it
 * follows the schedule.
 */
const modes: Row[] = [
  ...mode(gateOf('arenaMainPanel'), 21, 'arenaMainPanel', '决斗场', S.Juedouchang_Tab, '光打魔物多没劲，去会会别的队伍！', '名次越高，每天的奖励越多。',
    point(S.Juedouchang_Btn, 'arenaMainPanel', low, mentor('先挑一位试试手，我们准能赢！'))),
  ...mode(gateOf('advancePrisonMainPanel'), 22, 'advancePrisonMainPanel', '地下迷宫', S.DixiaMicheng_Tab, '脚底下有风……下面是空的！', '迷宫越往下走，奖励就越多。',
    point(S.DixiaMicheng_Btn, 'advancePrisonMainPanel', middle, mentor('先从第一层探起。')),
    point(S.DixiaMicheng_Gtn_Two, 'advancePrisonInfoPanel', high, mentor('打赢守卫才能往下走，上！'))),
  ...mode(DAILY_BOSS_GATE, 23, 'bossMainPanel', '首领讨伐', S.Boss_Tab, '听见那声吼了吗？来了个大家伙。', '打不倒也没关系，伤害越高奖励越多。',
    point(S.Boss_Btn, 'bossMainPanel', high, mentor('深呼吸……使劲打就对了！'))),
  ...mode(gateOf('materialCopyMainPanel'), 24, 'materialCopyMainPanel', '失落秘境', S.ShiluoMijing_Tab, '石头不够用了？我知道一个好地方。', '养成用的材料，这里每天都有。',
    point(S.ShiluoMijing_Btn, 'materialCopyMainPanel', low, mentor('打赢一次，以后就能直接扫荡。')),
    point(S.ShiluoMijing_Btn_Two, 'materialCopyInfoPanel', high, mentor('口袋准备好了吗？出发！'))),
  ...mode(gateOf('commonCopyMainPanel'), 25, 'commonCopyMainPanel', '百炼秘境', S.CommonCopy_Tab, '想变强，光赶路可不够。', '每天来练几场，奖励不拿白不拿。'),
  ...mode(gateOf('ShiKongMiJingPanel'), 26, 'ShiKongMiJingPanel', '时空幻域', S.ShikongHuanyu_Tab, '天上裂了道缝，有东西在看我们。', '各个时代的首领都困在里面。',
    point(S.ShikongHuanyu_Btn, 'ShiKongMiJingPanel', high, mentor('打败首领赢来的钱币，能在神殿商店换宝贝。')),
    point(S.ShikongHuanyu_Btn_Two, 'shiKongMiJingInfoPanel', high, mentor('抓紧我，别掉进别的年代去。'))),
  ...mode(gateOf('mineMainPanel'), 27, 'mineMainPanel', '秘境花园', S.Mine_Tab, '打累了吧？换把镰刀，去割割草。', '草丛底下埋着宝贝，边割边捡！'),
  ...mode(gateOf('gemCopyMainPanel'), 28, 'gemCopyMainPanel', '宝石秘境', S.GemCopy_Tab, '那边山洞里一闪一闪的！', '翻开格子找宝箱，宝石能镶在英雄身上。'),
  ...mode(gateOf('sailCopySelectPanel') + 2, 29, 'sailCopySelectPanel', '扬帆远航', S.Sail_Tab, '是海！我还从来没坐过船呢。', '沿途的海盗，个个都是移动的宝箱。'),
  // Not announced: in the first days of a server it is still closed.
  ...mode(gateOf('valorBattleMainPanel'), 30, 'valorBattleMainPanel', '英勇天梯', S.Valor_Tab, '我们的名声都传到别的大陆去了。', `开服第${inWords(dayOf('valorBattleMainPanel'))}天起，可与远方强者较量。`).slice(1),
  ...mode(gateOf('leaderCopyMainPanel'), 31, 'leaderCopyMainPanel', '一战到底', S.LeaderCopy_Tab, '敢不敢来一场真正的试炼？', '一场接一场，看你能走多远。'),
]

/**
 * Half of these lessons begin with an announcement; the others go straight to a tab, an icon or a
 * button. Mounts and wings walk through three places: the leader's tab, the entry on
 * `leaderMainPanel`, then the buttons of the system's own view. Their closing talk gets `panel_id`
 * by hand, since `talk` takes only the spoken lines, and so belongs to the fight again. The number
 * of gems in the text is taken from `gemLine.count`, so it can't drift from the real recipe. The
 * last lesson has a fixed gate, unlike the rest.
 */
const growth: Row[] = [
  ...lesson(gateOf('talentMainPanel'), 41, '天赋', [
    announce('talentMainPanel', '天赋', tabOf('heroMainPanel')),
    talk(mentor('我好像开窍了！点开英雄的头像，就能点亮天赋。')),
  ]),
  ...lesson(gateOf('heroGemTabView'), 42, '宝石', [
    announce('heroGemTabView', '宝石', tabOf('heroMainPanel')),
    talk(player('我身上怎么多了几个槽？'), mentor(`那是镶宝石的！${inWords(gemLine.count)}颗小的还能合成一颗大的。`)),
  ]),
  ...lesson(gateOf('mountEquipTabView'), 43, '坐骑', [
    announce('mountEquipTabView', '坐骑', GuideLink.leaderTab),
    pointAtTab('leaderMainPanel', mentor('队长的坐骑驮了一路，该犒劳它了。')),
    point(S.Mount_Tab, 'leaderMainPanel', middle, mentor('它就拴在这儿。')),
    point(S.Mount_Tab_Btn, 'mountEquipTabView', high, mentor('有材料就来培养它，全队都会变强。')),
    point(S.Mount_Tab_Huan, 'mountEquipTabView', low, mentor('看腻了，还能给它换个模样。')),
    { ...talk(mentor('你骑着，我跑着……走吧。')), panel_id: P.fightPanel },
  ]),
  ...lesson(gateOf('wingEquipTabView'), 44, '羽翼', [
    announce('wingEquipTabView', '羽翼', GuideLink.leaderTab),
    pointAtTab('leaderMainPanel', mentor('队长，你背上在发光！')),
    { ...point(S.Win_Tab, 'leaderMainPanel', middle, mentor('是羽翼，晨曦认可你了。')), ...NO_SKIP },
    point(S.Win_Tab_Btn, 'wingEquipTabView', high, mentor('和坐骑一样，在这里培养它。')),
    { ...talk(mentor('飞慢点，等等我们！')), panel_id: P.fightPanel },
  ]),
  ...lesson(gateOf('elfMainPanel'), 45, '精灵', [
    announce('elfMainPanel', '精灵', IconId.jingLing),
    pointAtLink(IconId.jingLing, middle, mentor('有个小家伙跟了我们一路。集齐碎片，它就会来助战。')),
  ]),
  ...lesson(gateOf('starPatternTabView'), 46, '星纹', [
    announce('starPatternTabView', '星纹', IconId.starPattern),
    pointAtLink(IconId.starPattern, middle, mentor('抬头看，星星的力量也能借来用。')),
  ]),
  ...lesson(gateOf('collectionMainPanel'), 47, '藏品', [
    announce('collectionMainPanel', '藏品', tabOf('heroMainPanel')),
    talk(mentor('路上捡的稀罕物别扔，摆进藏品里也能长本事。')),
  ]),
  ...lesson(gateOf('elfSoulStoneTabView'), 48, '魂石', [
    pointAtLink(IconId.jingLing, middle, mentor('精灵也能戴首饰了，那叫魂石。')),
  ]),
  ...lesson(gateOf('heroLinkPanel') + 1, 49, '英雄契约', [
    pointAtTab('heroMainPanel', mentor('花信不用升级：和别的英雄缔结契约，她就跟对方一样强。')),
  ]),
  ...lesson(gateOf('fetterSystemTabView'), 50, '羁绊', [
    pointAtTab('heroMainPanel', mentor('合得来的英雄凑齐了，就去图鉴里点亮羁绊。')),
  ]),
  ...lesson(gateOf('gongMingTuJianPanel'), 51, '共鸣', [
    pointAtTab('heroMainPanel', mentor('没上场的伙伴也没闲着，看看共鸣。')),
  ]),
  ...lesson(gateOf('ringEquipPanel'), 52, '戒指', [
    pointAtTab('equipMainPanel', mentor('手上还空着呢，有戒指就给我们戴上。')),
  ]),
  ...lesson(gateOf('titlePanel'), 53, '头衔', [
    pointAtTab('leaderMainPanel', mentor('走到这一步，队长该有个头衔了。')),
  ]),
  ...lesson(158, 54, '英雄升星', [
    pointAtTab('heroMainPanel', mentor('重复的英雄会变成碎片，攒够了就能升星。后面的路可少不了它。')),
  ]),
]

/** After the last lesson. */
const farewell: Row[] = lesson(gateOf('titlePanel') + 2, G.last, '远征', [
  talk(mentor('我能教你的，都教完啦。'), player('晨曦之石还远着呢。接下来我带路。'), mentor('累了就歇歇，猫会替我们捡钱的！')),
])

/** The first boss who beats a player that buys only what the lessons name. The lesson is repeated after each loss. */
const FIRST_WALL = 25
/**
 * Only this lesson sets `active_type`. It repeats the way to the heroes from the first upgrade
 * lesson, but with step ids of its own, `S.Gate_Fail_Hero` and `S.Hero_Up_Btn2`, so the two can be
 * told apart. Just the second step is protected from skipping.
 */
const afterLoss: Row[] = lesson(FIRST_WALL, G.repeated, '', [
  { ...pointAtTab('heroMainPanel', mentor('哎哟……硬拼不行，先去练练再来。')), id: S.Gate_Fail_Hero },
  { ...point(S.Hero_Up_Btn2, 'heroMainPanel', low, mentor('你先变强，再升我们，准能赢！')), ...NO_SKIP },
], { active_type: 1 })

/**
 * The parts are joined in order of chapters and not sorted by gate: `afterLoss` belongs to gate 25
 * and still stands last. A lesson whose gate moves through `gateOf` keeps its place in this array.
 */
export const guideSteps: Row[] = [...firstSteps, ...company, ...modes, ...growth, ...farewell, ...afterLoss]
