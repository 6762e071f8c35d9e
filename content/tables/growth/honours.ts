/*
 * Computes the rows of the ladder titles, the honorific titles and the treasure collection,
 * together with the items that the last two ask for. Short hand-written lists hold names,
 * qualities and strengths; ids, costs and bonuses are derived from them by position or id.
 * `honourItem` and `treasureItem` tie the tables together: the same function numbers an item and
 * fills the field that needs it, so a new number range has to be set in one place only.
 */
import { ItemId as I } from '#config/items/itemId.table'
import { PropertyId as P } from '#config/properties/propertyId.table'
import type { StoredRow } from '#config/templates/templateInfo'
import type { ChenghaoTemplateInfo } from '#config/titles/chenghaoTemplateList'
import { DAY_SEC } from '#core/time/durations'
import type {
  TreasureSuitTemplateInfo,
  TreasureTemplateInfo,
  TreasureUpTemplateInfo,
} from '#features/growth/collection/treasureTemplateLists'
import type { TitleTemplateInfo } from '#features/growth/title/titleTemplateList'
import type { ItemPicture } from '../../sheets/items.table'
import { type ItemRow, item } from '../items/item'
import { power } from '../properties'
import { say } from '../texts'

/** Titles of the ladder, with five levels each. */
export const TITLES = ['见习冒险者', '正式冒险者', '精英冒险者', '王国骑士', '王国将军', '晨曦守护', '大陆传说', '永恒星辰'] as const
/**
 * Multiplied by the eight names this gives 40 rows, and the picture paths run from `title1` to
 * `title40` accordingly.
 */
export const STEPS = 5
/**
 * `below` counts the levels under a row. The first level has 0 there, so `Math.max` asks for floor
 * 1 instead of 0; level 2 needs 8 and level 40 needs 312. The item cost grows from 10 to 244.
 */
export const titles: StoredRow<typeof TitleTemplateInfo>[] = Array.from({ length: TITLES.length * STEPS }, (_, below) => ({
  level: below + 1, needTower: Math.max(below * 8, 1), needItems: `${I.TITLE_ITEM_ID},${10 + below * 6}`,
  props: power((below + 1) * 80),
  path: `ladderTitles/ladderTitles,title${below + 1}`,
}))

/** The gate and the floor whose achievements give a title. */
export const HONOURED = { gate: 10, floor: 200 }
/**
 * Honorific titles, which players hold by `id`. `days` is the duration of one activation (the screen shows 99 hours at most),
 * 0 = permanent.
 */
export const HONOURS: readonly (readonly [id: number, name: string, days: number, quality: number, attack: number, where: string])[] = [
  [1, '初出茅庐', 0,  3, 60,   '完成主线任务获得'],
  [2, '团团克星', 0,  4, 150,  `成就「通过第${HONOURED.gate}关」`],
  [3, '迷宫行者', 0,  5, 300,  `成就「通过地下迷宫第${HONOURED.floor}层」`],
  [4, '竞技之王', 3,  6, 900,  '决斗场赛季第一名'],
  [5, '富可敌国', 4,  6, 800,  '限时活动获得'],
  [6, '人气明星', 2,  5, 500,  '英勇商店兑换'],
  [7, '晨曦使者', 0,  7, 1500, '通过全部主线关卡'],
]
/** By id: effects shown instead of a picture, and rates given instead of hp. */
const HONOUR_EFFECTS: Readonly<Record<number, number>> = { 4: 520011, 7: 520012 }
const HONOUR_RATES: Readonly<Record<number, number>> = { 4: P.attackRate, 5: P.hpRate, 6: P.defenceRate }
/**
 * With a rate, defence and that rate each get a fifth of the attack value: 900 gives 900, 180 and
 * 180. Attack values of titles with a rate should stay multiples of five to keep whole numbers.
 */
const honourProps = (attack: number, rate?: number) => (rate ? `${P.attack},${attack}|${P.defence},${attack / 5}|${rate},${attack / 5}` : power(attack))
const honourItem = (id: number) => 1320000 + id
/** Items of the honorific titles. */
export const Honour = { novice: honourItem(1), slayer: honourItem(2), walker: honourItem(3), champion: honourItem(4), rich: honourItem(5), popular: honourItem(6), herald: honourItem(7) }
/**
 * A permanent title has 0 days in the list but -1 in `validDate`. The skipped tuple entry is the
 * quality, which only the item uses.
 */
export const honours: StoredRow<typeof ChenghaoTemplateInfo>[] = HONOURS.map(([id, name, days, , attack, where], i) => ({
  id, effectId: HONOUR_EFFECTS[id] ?? 0, validDate: days ? days * DAY_SEC : -1, sort: i + 1, visible: true, needItems: `${honourItem(id)},1`,
  props: honourProps(attack, HONOUR_RATES[id]), path: `titles/titles,honour${id}`, desc: `${say(name)}|${say(where)}`,
}))

// The collection: suits of three treasures, with four suits of each quality.

type Treasure = [name: string, pic: ItemPicture]
const SUITS: readonly (readonly [id: number, name: string, quality: number, ...Treasure[]])[] = [
  [1, '旅人行囊', 4, ['旧罗盘', 'compass'],     ['怀表', 'clock'],       ['藏宝图', 'map']],
  [2, '乡间小屋', 4, ['小竖琴', 'harp'],          ['小铜镜', 'mirror'],    ['油灯', 'lamp']],
  [3, '森林来信', 4, ['四叶草', 'clover'],      ['鹿角号', 'horn'],      ['干玫瑰', 'rose']],
  [4, '港口回忆', 4, ['船锚', 'anchor'],        ['船猫爪印', 'paw'],       ['沙漏', 'hourglass']],
  [5, '王室秘藏', 5, ['黄金圣杯', 'chalice'],   ['小王冠', 'crown'],     ['狮纹章', 'lion']],
  [6, '星象台',   5, ['月之石', 'moon'],        ['日之石', 'sun'],       ['星之尘', 'starDust']],
  [7, '龙之巢',   5, ['龙首雕像', 'dragonHead'], ['龙焰珠', 'orbFire'],  ['龙羽', 'featherRed']],
  [8, '魔女阁楼', 5, ['水晶球', 'orb'],         ['魔法书', 'bookMagic'], ['秘药', 'potionBlack']],
]
/**
 * `place` counts from 1 here, while the callers map from 0 and add one. Suit 8, place 3 becomes
 * 1491083.
 */
const treasureItem = (suit: number, place: number) => 1491000 + suit * 10 + place
const PLACES = [P.attack, P.defence, P.hp]

/**
 * Quality 4 gives 200 for each of the three rates, quality 5 gives 400.
 */
export const treasureSuits: StoredRow<typeof TreasureSuitTemplateInfo>[] = SUITS.map(([id, name, quality]) => ({
  id, name, ratePropList: [100, 100, 100].map(rate => rate * (quality - 3) * 2).join(','),
}))
/**
 * The place in the suit decides the property: attack, defence, then hp. `PLACES` has three
 * entries, so a fourth treasure would get no property. Ids follow the item numbers, from 11 to 83.
 */
export const treasures: StoredRow<typeof TreasureTemplateInfo>[] = SUITS.flatMap(([suitId, , quality, ...list]) =>
  list.map((_, place) => ({ id: suitId * 10 + place + 1, suitId, quality, needItemId: treasureItem(suitId, place + 1), fixProp: PLACES[place] })),
)
/**
 * Levels belong to a quality, not to a treasure, so a suit of a quality other than 4 or 5 would
 * need its own rows here. The item count rises every second level, 1, 1, 2, 2 up to 10, which
 * makes 110 for all twenty.
 */
export const treasureLevels: StoredRow<typeof TreasureUpTemplateInfo>[] = [4, 5].flatMap(quality =>
  Array.from({ length: 20 }, (_, below) => ({ quality, level: below + 1, needItemCount: 1 + Math.floor(below / 2), fight: (quality - 3) * 150 * (below + 1) })),
)

export const honourItems: ItemRow[] = [
  ...HONOURS.map(([id, name, days, quality]) =>
    item(honourItem(id), 320, `${name}称号`, 'laurel', quality, days ? `使用后获得${days}天的称号。` : '使用后获得永久称号。', { can_use: true, property: String(id) }),
  ),
  ...SUITS.flatMap(([id, suit, quality, ...list]) =>
    list.map(([name, pic], place) => item(treasureItem(id, place + 1), 91, name, pic, quality, `「${suit}」的藏品，用于激活和提升。`)),
  ),
]
