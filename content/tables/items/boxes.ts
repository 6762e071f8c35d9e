/*
 * Builds the item rows of everything that is opened or exchanged for other items, plus recharge
 * cards and one talent page. Contents are taken from the item lists of gear, growth and leader by
 * filters on quality, category or bag, so a new item there joins the matching boxes by itself. The
 * helpers end in item(), which fills the defaults, and box() turns the list of goods into the
 * property string through awards(). The ids in Box are exported so that other tables can give
 * these boxes.
 */
import { ItemId as I } from '#config/items/itemId.table'
import { PanelId } from '#config/panels/panelId.table'
import type { ItemPicture } from '../../sheets/items.table'
import { awards, type Goods } from '../awards'
import { artifactItems } from '../gear/artifacts'
import { gemId } from '../gear/gems'
import { ringItems } from '../gear/rings'
import { skinItems } from '../growth/heroes'
import { honourItems } from '../growth/honours'
import { incomeFor } from '../growth/income'
import { elfItems } from '../leader/elves'
import { lookItems } from '../leader/looks'
import { wardrobeItems } from '../leader/wardrobe'
import { chancesOf, inWords } from '../numerals'
import { Chances } from '../rules'
import { composed, fragmentOf, RARITY, universalFragment, universalName } from './heroes'
import { Bag, type ItemRow, item, usedAt } from './item'

/**
 * Categories of the rows below. RANDOM also changes the text: box() adds the sentence about equal
 * chances to it and to no other category.
 */
const [BLIND, RANDOM, PIECES, CHOICE, NEWCOMER, CARD] = [500, 501, 502, 503, 504, 505]

/**
 * The fields in more are spread last, so a caller can override the defaults set here, as newcomer
 * does to add scriptArr.
 */
const box = (id: number, category: number, name: string, pic: ItemPicture, quality: number, about: string, holds: Goods[], more: Partial<ItemRow> = {}): ItemRow =>
  item(id, category, name, pic, quality, category === RANDOM ? `${about}每种概率相同。` : about, { can_use: true, can_batch: true, bag_type: Bag.gifts, property: awards(...holds), ...more })

/**
 * Goes through composed(), which leaves out the linked heroes, since their fragments are not used.
 * The same count is given for each hero: heroesOf(5, 10) lists ten fragments of every composed
 * hero of quality 5.
 */
const heroesOf = (quality: number, count: number): Goods[] => composed(quality).map(({ role }): Goods => [fragmentOf(role), count])
/**
 * The quality alone decides the id, the name and the heroes: 5 gives id 1104005, the name 传说万能碎片
 * and the composed heroes of quality 5.
 */
const SHARDS: [quality: number, pic: ItemPicture][] = [[3, 'shardsBlue'], [4, 'shardsViolet'], [5, 'shardsGold'], [6, 'shardsRed']]

/**
 * The digits after the leading 1 repeat the category: 1501001 is in 501, 1503001 in 503 and
 * 1504001 in 504.
 */
export const Box = {
  copper: 1501001, stones: 1501002, gems: 1501003, heroes: 1501004, treasure: 1501005,
  rings: 1501006, artifacts: 1501007, soulStones: 1501008, elves: 1501009, collection: 1501010,
  leaderGear: 1501011, mountGear: 1501012, wingGear: 1501013, fineLeaderGear: 1501014, fineMountGear: 1501015, fineWingGear: 1501016,
  gemChoice: 1503001, heroChoice: 1503002, materialChoice: 1503003, skinChoice: 1503004, lookChoice: 1503005,
  first: 1504001, second: 1504002, third: 1504003,
} as const

const each = (items: readonly { id: number }[], count = 1): Goods[] => items.map(({ id }) => [id, count])

/** There are two boxes of gear for each wearer. This is the lowest quality in the better one. */
const FINE = 5
/**
 * Makes a plain and a fine box for each wearer. FINE splits the pieces without overlap: quality 4
 * goes to the plain box and 5 to the fine one.
 */
const gearBoxes = ([
  [Bag.leader, '主角', Box.leaderGear, Box.fineLeaderGear], [Bag.mount, '坐骑', Box.mountGear, Box.fineMountGear], [Bag.wing, '羽翼', Box.wingGear, Box.fineWingGear],
] as const).flatMap(([bag, wearer, plain, fine]) => {
  // Pieces are matched to the wearer by bag type only, so a piece with another bag_type is in
  // neither box.
  const pieces = wardrobeItems.filter(({ bag_type }) => bag_type === bag)
  // The const assertion keeps the picture names as literals, which box() needs for its ItemPicture
  // parameter.
  const pic = ({ [Bag.leader]: 'chestLeaderGear', [Bag.mount]: 'chestMountGear', [Bag.wing]: 'chestWingGear' } as const)[bag]
  return [
    box(plain, RANDOM, `${wearer}装备箱`, pic, 4, `随机获得一件${wearer}装备。`, each(pieces.filter(({ quality }) => quality < FINE))),
    box(fine, RANDOM, `精制${wearer}装备箱`, pic, 6, `随机获得一件传说或更高品质的${wearer}装备${bag === Bag.leader ? '，星级随机' : ''}。`, each(pieces.filter(({ quality }) => quality >= FINE))),
  ]
})
/** Levels of the gems and numbers of the pieces in boxes. */
const [FOUND_GEM, CHOSEN_GEM, ELF_PIECES, CHOSEN_PIECES] = [3, 4, 5, 40]
/**
 * Both gem boxes hold one gem for each place, and the text of the choice box takes its number from
 * this list's length.
 */
const GEM_PLACES = [1, 2, 3, 4]
/** What boxes of copper and stones are worth in diamonds: the first one on average. */
export const COPPER_BOX = 20
/**
 * This value is converted for each stone separately, so the two outcomes of the box differ in
 * amount but start from the same 100 diamonds.
 */
const STONE_BOX = 100
/**
 * Used twice: as the contents of the random box of stones and as the first two choices in
 * MATERIALS.
 */
const STONES: Goods[] = ([I.STAGE_STONE_TEMPLATE_ID, I.EQUIP_STONE] as const).map(stone => [stone, incomeFor(STONE_BOX, stone)])
/**
 * The description of the choice box counts this list, so adding a material updates the text too.
 */
const MATERIALS: Goods[] = [...STONES, [I.XILIAN_STONE_TEMPLATE_ID, 200]]
/**
 * The gate is written both in the description and in scriptArr, so the two agree. The boxes form a
 * chain: the first holds the second and the second holds the third, with gates 10, 40 and 100.
 */
const newcomer = (id: number, name: string, pic: ItemPicture, quality: number, gate: number, ...holds: Goods[]) =>
  box(id, NEWCOMER, name, pic, quality, `通过第${gate}关后可以打开。`, holds, { scriptArr: String(gate) })
/**
 * The amount is stored in hundredths of a yuan: 6 becomes "600" and 30 becomes "3000". This calls
 * item() and not box(), so can_batch stays false.
 */
const rechargeCard = (id: number, pic: ItemPicture, quality: number, yuan: number) =>
  item(id, CARD, `充值卡·${yuan}元`, pic, quality, `使用后计入${yuan}元累计充值。`, { can_use: true, bag_type: Bag.gifts, scriptArr: String(yuan * 100) })
/**
 * Category ids for the filters below. Looks are kept when their category is above HEAD_FRAME,
 * which leaves out avatars (4) and frames (5).
 */
const [ELF_PIECE, TREASURE, HEAD_FRAME] = [39, 91, 5]

/**
 * The blind boxes take their odds from Chances.boxes by position, so their order must match that
 * list. The copper bag has three outcomes worth 10, 20 and 30 diamonds, which average to
 * COPPER_BOX.
 */
export default [
  ...([[1500001, '木质盲盒', 'presentWood', 3], [1500002, '海蓝盲盒', 'presentBlue', 4], [1500003, '紫晶盲盒', 'presentViolet', 5], [1500004, '黄金盲盒', 'presentGold', 6], [1500005, '绯红盲盒', 'present', 7]] as const).map(
    ([id, name, pic, quality], i) => item(id, BLIND, name, pic, quality, `开出英雄的概率：${chancesOf(Chances.boxes[i], RARITY)}。`, { bag_type: Bag.gifts, ...usedAt(PanelId.blindBoxPanel) }),
  ),

  box(Box.copper,   RANDOM, '铜币袋',     'bag',         3, '打开获得铜币，数量随机。',   [0.5, 1, 1.5].map(part => [I.MONEY_ITEMID_COOPER, incomeFor(COPPER_BOX * part, I.MONEY_ITEMID_COOPER)])),
  box(Box.stones,   RANDOM, '石料袋',     'stone',       4, '打开获得进阶石或强化石。',   STONES),
  box(Box.gems,     RANDOM, '宝石匣',     'chestGems',   5, `随机获得一颗${inWords(FOUND_GEM)}级宝石。`,     GEM_PLACES.map(place => [gemId(place, FOUND_GEM), 1])),
  box(Box.heroes,   RANDOM, '英雄宝箱',   'chestHeroes', 5, '随机获得一位传说英雄的碎片。', heroesOf(5, 10)),
  box(Box.treasure, RANDOM, '迷宫宝箱',   'chestRed',    6, '随机获得地下迷宫的珍宝。',   [[I.MONEY_ITEMID_GOLD, 200], [I.GLODEGG_TEMPLATE_ID, 2], [I.WISH_BOX_CARD, 3]]),
  box(Box.rings,      RANDOM, '戒指匣',   'ringBox',     3, '随机获得一枚戒指。', each(ringItems.filter(({ quality }) => quality <= 3))),
  box(Box.artifacts,  RANDOM, '远古神器匣', 'chestArtifacts', 7, '随机获得一件金蛋中孵不出的远古神器。', each(artifactItems.filter(({ quality }) => quality >= 7))),
  box(Box.soulStones, RANDOM, '魂石袋',   'knapsack',    4, '随机获得一颗低级魂石。', each(elfItems.filter(({ category_id, quality }) => category_id !== ELF_PIECE && quality <= 2))),
  box(Box.elves,      RANDOM, '精灵之茧', 'cocoon',      5, `随机获得一只精灵的${inWords(ELF_PIECES)}枚碎片。`, each(elfItems.filter(({ category_id }) => category_id === ELF_PIECE), ELF_PIECES)),
  box(Box.collection, RANDOM, '古董箱',   'chestOpen',   5, '随机获得一件藏品。', each(honourItems.filter(({ category_id }) => category_id === TREASURE))),
  ...gearBoxes,

  ...SHARDS.map(([quality, pic]) =>
    box(universalFragment(quality), PIECES, universalName(quality), pic, quality, `可换成任意一位${RARITY[quality]}英雄的碎片。`, heroesOf(quality, 1)),
  ),

  box(Box.gemChoice,      CHOICE, '宝石自选箱', 'chestGemChoice', 5, `从${inWords(GEM_PLACES.length)}颗${inWords(CHOSEN_GEM)}级宝石中选择一颗。`,   GEM_PLACES.map(place => [gemId(place, CHOSEN_GEM), 1])),
  box(Box.heroChoice,     CHOICE, '英雄自选箱', 'chestHeroChoice', 6, `选择一位传说英雄的${inWords(CHOSEN_PIECES)}枚碎片。`, heroesOf(5, CHOSEN_PIECES)),
  box(Box.materialChoice, CHOICE, '材料自选箱', 'chestMaterials', 4, `从${inWords(MATERIALS.length)}种材料中选择一种。`, MATERIALS),
  box(Box.skinChoice,     CHOICE, '皮肤自选箱', 'chestViolet', 6, '选择一款英雄皮肤。', each(skinItems)),
  box(Box.lookChoice,     CHOICE, '绚装自选箱', 'chestBlue',   6, '选择一款时装、羽翼、弹道或坐骑，足够激活或升一星。男装、女装会自动与主角性别相符。', each(lookItems.filter(({ category_id }) => category_id > HEAD_FRAME), 1)),

  newcomer(Box.first, '新手礼盒·壹', 'presentGreen', 4, 10, [I.MONEY_ITEMID_GOLD, 100], [I.WISH_BOX_CARD, 5], [Box.second, 1]),
  newcomer(Box.second, '新手礼盒·贰', 'presentTeal', 5, 40, [I.MONEY_ITEMID_GOLD, 200], [I.WISH_BOX_CARD, 10], [Box.third, 1]),
  newcomer(Box.third, '新手礼盒·叁', 'presentPink', 6, 100, [I.MONEY_ITEMID_GOLD, 300], [Box.heroChoice, 1]),

  rechargeCard(1505001, 'payCardBlue', 4, 6),
  rechargeCard(1505002, 'payCardViolet', 5, 30),

  item(1211001, 2, '天赋书页', 'scroll', 4, '用于解锁和提升英雄的天赋。'),
] satisfies ItemRow[]
