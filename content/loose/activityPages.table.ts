import { ItemId as I } from '#config/items/itemId.table'
import type { NamesOf } from '#features/activities/week/activityTypeId.table'
import type { Medal } from '../paint/objects'
import { photo } from '../paint/photos'
import type { Material } from '../paint/theme'
import type { TaskKind } from '../tables/profile/tasks/task'

// What the pack makes for each page of an activity: its medal, its banner, and what it sells or asks for in the sample game.
// No tables of the sample game are imported here: all views depend on the medals.

interface Pictures {
  /** Four characters: banner and tab have no room for more. */
  title: string
  /** On the tab and on buttons that lead there. */
  medal: Medal
  /** Without an emblem, the view fills its place. */
  banner: readonly [colour: Material, emblem: string, figure: () => string]
  /** How long the activity runs, if not a week; a loop starts again after its week. */
  days?: number | 'loop'
  /** Can be listed as a way to get an item. */
  isWay?: true
}

interface Packs extends Pictures {
  /** The material in all packs, and how much of it is free. */
  packs: readonly [word: string, material: number, unit: number] | null
}

interface Targets extends Pictures {
  text: string
  /** The title of the tip that floats up when a target is reached. */
  pop: string
  rounds: number
  /** Players' claims name them by place, so they stay as they are until the activity's run is over. */
  steps: readonly number[]
  /** Given for each target. */
  material: number
  /** What the second progress value counts, with one target. */
  second?: readonly [text: string, pop: string, target: number]
}

interface Tasks extends Pictures {
  /** The draw that some of the tasks ask for, and its ticket, which all of them give. */
  draw: readonly [kind: TaskKind, ticket: number]
}

export type PageName = NamesOf<'packs' | 'targets' | 'tasks'>
type Pages = Record<NamesOf<'packs'>, Packs> & Record<NamesOf<'targets'>, Targets> & Record<NamesOf<'tasks'>, Tasks>

const { WISH_BOX_CARD: WISH, GLODEGG_TEMPLATE_ID: EGG, DOU_CAT_BANG: WAND } = I

export const activityPages: Readonly<Pages> = {
  // packs
  Week_WishGift: {
    title: '许愿礼包', medal: ['present', 'gold', 'pink'], banner: ['pink', 'fairy-wand', () => photo(20146, 'full', 372, -10, 390, 348)], days: 'loop',
    packs: ['许愿', WISH, 2],
  },
  Week_BlindBoxGift: {
    title: '盲盒礼包', medal: ['open-treasure-chest', 'gold', 'violet'], banner: ['violet', 'present', () => photo(20122, 'full', 372, -10, 390, 348)],
    packs: ['盲盒', 1500002, 1],
  },
  Week_InteractGift: {
    title: '互动礼包', medal: ['wool', 'pink', 'teal'], banner: ['teal', 'wool', () => photo(20144, 'full', 372, -10, 390, 348)],
    packs: ['互动', WAND, 2],
  },
  Type_SpecialShop: {
    title: '材料特卖', medal: ['swap-bag', 'gold', 'ruby'], banner: ['fire', 'swap-bag', () => photo(20112, 'full', 372, -10, 390, 348)], days: 'loop',
    packs: null,
  },
  Type_StarPatternGift: {
    title: '星纹礼包', medal: ['present', 'sky', 'night', '#ffe08a'], banner: ['violet', 'star-swirl', () => photo(20136, 'full', 372, -10, 390, 348)],
    packs: ['星纹', I.STARPATTERN_CHOUJIANG_ID, 2],
  },
  Type_ShenBingGift: {
    title: '神器礼包', medal: ['present', 'ruby', 'violet', '#ffe08a'], banner: ['ruby', 'relic-blade', () => photo(20133, 'full', 372, -10, 390, 348)],
    packs: ['神器', EGG, 2],
  },
  Type_islandwarGift: {
    title: '争霸礼包', medal: ['present', 'leaf', 'ruby', '#ffe08a'], banner: ['sky', 'floating-crystal', () => photo(20124, 'full', 372, -10, 390, 348)], days: 14,
    packs: ['争霸', 1301002, 3],
  },
  Type_ZhuanYuangGift: {
    title: '庄园礼包', medal: ['present', 'gold', 'leaf', '#c8342c'], banner: ['leaf', 'wheat', () => photo(20143, 'full', 372, -10, 390, 348)], days: 14,
    packs: ['庄园', I.FARM_AFK_ITEM_ID, 2],
  },
  Type_MountsGift2: {
    title: '坐骑礼包', medal: ['present', 'leaf', 'violet', '#ffe08a'], banner: ['fire', 'present', () => photo(7103, 'full', 400, 30, 320, 296)],
    packs: ['坐骑', I.Mount_TreasureLottery_ID, 2], isWay: true,
  },
  Type_WingGift2: {
    title: '羽翼礼包', medal: ['present', 'sky', 'pink', '#ffe08a'], banner: ['pink', 'present', () => photo(8103, 'full', 400, 30, 320, 296)],
    packs: ['羽翼', I.Wing_TreasureLottery_ID, 2], isWay: true,
  },
  Type_ElfGift2: {
    title: '精灵礼包', medal: ['present', 'pink', 'teal', '#ffe08a'], banner: ['violet', 'present', () => photo(9108, 'full', 336, -10, 464, 430)],
    packs: ['精灵', I.Elf_TreasureLottery_ID, 2], isWay: true,
  },

  // targets
  Week_WishAchieve: {
    title: '许愿达标', medal: ['falling-star', 'gold', 'sky'], banner: ['sky', 'falling-star', () => photo(20141, 'full', 372, -10, 390, 348)], days: 'loop',
    text: '许愿{0}次', pop: '许愿达标', rounds: 3, steps: [10, 20, 40, 60, 80, 100], material: WISH,
  },
  Week_BlindBoxAchieve: {
    title: '盲盒达标', medal: ['archery-target', 'paper', 'fire'], banner: ['gold', 'open-treasure-chest', () => photo(20134, 'full', 372, -10, 390, 348)],
    text: '打开{0}个盲盒', pop: '盲盒达标', rounds: 3, steps: [5, 10, 20, 30, 40, 50], material: 1500001,
  },
  Week_InteractAchieve: {
    title: '互动达标', medal: ['paw-print', 'bone', 'leaf'], banner: ['leaf', 'paw-print', () => photo(20165, 'full', 372, -10, 390, 348)],
    text: '使用逗猫棒{0}次', pop: '互动达标', rounds: 3, steps: [10, 20, 30, 40, 50, 60], material: WAND,
  },
  Month_EggTarget: {
    title: '孵蛋达标', medal: ['cosmic-egg', 'gold', 'teal'], banner: ['copper', 'cosmic-egg', () => photo(20125, 'full', 372, -10, 390, 348)], days: 30,
    text: '孵蛋{0}次', pop: '孵蛋达标', rounds: 1, steps: [50, 150, 300, 400, 500], material: EGG, second: ['孵金蛋{0}次', '金蛋达标', 200],
  },
  Month_DuelTarget: {
    title: '决斗达标', medal: ['crossed-swords', 'steel', 'ruby'], banner: ['ruby', 'crossed-swords', () => photo(20121, 'full', 372, -10, 390, 348)], days: 30,
    text: '挑战决斗场{0}次', pop: '决斗达标', rounds: 1, steps: [20, 60, 120, 200, 300], material: I.ARENA_ITEMID_ID,
  },
  StarPattern_StarLv: {
    title: '星级达标', medal: ['bullseye', 'ruby', 'night'], banner: ['night', 'stars-stack', () => photo(20137, 'full', 372, -10, 390, 348)],
    text: '星纹总星级达到{0}', pop: '星纹达标', rounds: 1, steps: [5, 15, 30, 60, 90, 120], material: I.STARPATTERN_CHOUJIANG_ID,
  },
  StarPattern_Lottery: {
    title: '召唤达标', medal: ['falling-star', 'gold', 'teal'], banner: ['pink', 'falling-star', () => photo(20131, 'full', 372, -2, 390, 340)],
    text: '召唤星纹{0}次', pop: '召唤达标', rounds: 3, steps: [10, 20, 30, 40, 50, 60], material: I.STARPATTERN_CHOUJIANG_ID,
  },
  Shenqi_StarLv: {
    title: '神器达标', medal: ['winged-scepter', 'gold', 'sky'], banner: ['fire', 'winged-sword', () => photo(20127, 'full', 372, -10, 390, 348)],
    text: '累计获得{0}件神器', pop: '神器达标', rounds: 1, steps: [5, 15, 30, 60, 90, 120], material: EGG,
  },
  Shenqi_Egg: {
    title: '金蛋达标', medal: ['cosmic-egg', 'gold', 'leaf'], banner: ['gold', 'egg-clutch', () => photo(20156, 'full', 372, -10, 390, 348)],
    text: '孵金蛋{0}次', pop: '金蛋达标', rounds: 3, steps: [10, 20, 30, 40, 50, 60], material: EGG,
  },
  Type_islandwarTarget: {
    title: '争霸达标', medal: ['bullseye', 'ruby', 'sky'], banner: ['teal', 'laurels-trophy', () => photo(20116, 'full', 372, -10, 390, 348)], days: 14,
    text: '浮岛争霸胜利{0}次', pop: '争霸达标', rounds: 1, steps: [5, 15, 30, 60, 90, 120], material: 1301002,
  },
  Type_ZhuangYuanTarget: {
    title: '庄园达标', medal: ['windmill', 'wood', 'teal'], banner: ['wood', 'windmill', () => photo(20135, 'full', 372, -10, 390, 348)], days: 14,
    text: '占领不同的庄园{0}次', pop: '庄园达标', rounds: 1, steps: [3, 10, 20, 40, 60, 80], material: I.FARM_AFK_ITEM_ID,
  },
  Type_MountsLotteryTarget: {
    title: '寻宝达标', medal: ['horseshoe', 'steel', 'fire'], banner: ['gold', 'treasure-map', () => photo(7105, 'full', 400, 30, 320, 296)],
    text: '坐骑寻宝{0}次', pop: '寻宝达标', rounds: 1, steps: [10, 20, 40, 60, 80, 100], material: I.Mount_TreasureLottery_ID,
  },
  Type_WingLotteryTarget: {
    title: '寻宝达标', medal: ['feathered-wing', 'bone', 'violet'], banner: ['night', 'treasure-map', () => photo(8104, 'full', 400, 30, 320, 296)],
    text: '羽翼寻宝{0}次', pop: '寻宝达标', rounds: 1, steps: [10, 20, 40, 60, 80, 100], material: I.Wing_TreasureLottery_ID,
  },
  Type_ElfLotteryTarget: {
    title: '寻宝达标', medal: ['fairy-wings', 'teal', 'night'], banner: ['copper', 'treasure-map', () => photo(9107, 'full', 336, -10, 464, 430)],
    text: '精灵寻宝{0}次', pop: '寻宝达标', rounds: 1, steps: [10, 20, 40, 60, 80, 100], material: I.Elf_TreasureLottery_ID,
  },

  // tasks
  Type_StarPatternTaskActivity: {
    title: '星纹任务', medal: ['scroll-quill', 'paper', 'violet'], banner: ['teal', 'scroll-unfurled', () => photo(20132, 'full', 372, -2, 390, 340)],
    draw: ['patternDraws', I.STARPATTERN_CHOUJIANG_ID],
  },
  Type_ShenqiTaskActivity: {
    title: '神器任务', medal: ['scroll-quill', 'paper', 'ruby'], banner: ['copper', 'scroll-unfurled', () => photo(20162, 'full', 372, -10, 390, 348)],
    draw: ['goldEggs', EGG],
  },
  Type_MountsTask: {
    title: '坐骑任务', medal: ['scroll-quill', 'paper', 'leaf'], banner: ['leaf', 'horseshoe', () => photo(7102, 'full', 400, 30, 320, 296)],
    draw: ['mountHunts', I.Mount_TreasureLottery_ID],
  },
  Type_WingTask: {
    title: '羽翼任务', medal: ['scroll-quill', 'paper', 'sky'], banner: ['sky', 'feather', () => photo(8102, 'full', 400, 30, 320, 296)],
    draw: ['wingHunts', I.Wing_TreasureLottery_ID],
  },
  Type_ElfTask: {
    title: '精灵任务', medal: ['scroll-quill', 'paper', 'pink'], banner: ['teal', 'fairy', () => photo(9105, 'full', 336, -10, 464, 430)],
    draw: ['elfHunts', I.Elf_TreasureLottery_ID],
  },
}

export const pageNames = Object.keys(activityPages) as PageName[]
