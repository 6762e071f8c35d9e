import { PanelId } from '#config/panels/panelId.table'
import { awards } from '../awards'
import { MERGED_MATERIALS } from '../leader/wardrobe'
import { inWords } from '../numerals'
import { Bag, item, usedAt } from './item'

/** Placeholders for the number of pills used and the effect of the next ones. */
const PILL = '，已使用 {2}/{1}\n{0}'

/** What a healing potion restores, and how many of the others come at a time. Each of those lasts for one fight. */
export const POTION = { percent: 50, together: 3 }
const potionFor = (effect: string) => `下一场战斗中${effect}。`
const potionUse = { can_use: true }
/** The most gates that each scroll skips. */
export const SCROLLS = [[1318001, 5], [1318002, 20]] as const
const [scroll, fineScroll] = SCROLLS.map(([, gates]) => `跳过最多${inWords(gates)}个关卡，并获得它们的奖励。`)
/** Pieces that make a whole thing. */
const [SEEDS, PAGES] = [5, 10]
const merges = inWords(MERGED_MATERIALS)

/** Items for leader, mount, wing, elves and titles, and items used in the modes. */
export default [
  item(1309001, 309, '果核',       'seed',         3, `${inWords(SEEDS)}颗果核可种出一颗精灵果实。`, { can_use: true, single_use_amount: SEEDS, bag_type: Bag.elves, property: awards([1316001, 1]) }),
  item(1309002, 309, '残页',       'sheet',        3, `${inWords(PAGES)}张残页可拼成一页天赋书页。`, { can_use: true, single_use_amount: PAGES, property: awards([1211001, 1]) }),
  item(1310001, 310, '嫩草',       'grass',        3, `用于坐骑升星，${merges}份可合成一份灵草。`),
  item(1310002, 310, '灵草',       'sprout',       4, `用于坐骑升星，${merges}份可合成一份仙草。`),
  item(1310003, 310, '仙草',       'flower',       5, '用于坐骑升星。'),
  item(1311001, 311, '轻羽',       'feather',      3, `用于羽翼升星，${merges}份可合成一份灵羽。`),
  item(1311002, 311, '灵羽',       'featherGold',  4, `用于羽翼升星，${merges}份可合成一份天羽。`),
  item(1311003, 311, '天羽',       'featherWhite',   5, '用于羽翼升星。'),
  item(1312001, 312, '坐骑成长丹', 'pillGreen',    4, `固定提高坐骑属性${PILL}`),
  item(1312002, 312, '坐骑资质丹', 'pillViolet',   5, `按比例提高坐骑属性${PILL}`),
  item(1313001, 313, '羽翼成长丹', 'pillBlue',     4, `固定提高羽翼属性${PILL}`),
  item(1313002, 313, '羽翼资质丹', 'pillRed',      5, `按比例提高羽翼属性${PILL}`),
  item(1314001, 314, '荣誉徽记',   'rankBadge',    4, '用于提升头衔。'),
  item(1316001, 2,   '精灵果实',   'apple',        4, '用于提升精灵的等级。', { bag_type: Bag.elves }),
  item(1317001, 317, '治疗药水',   'potionRed',    4, `恢复一名出战英雄${POTION.percent}%的生命与能量。`, { can_use: true, scriptArr: String(POTION.percent * 100) }),
  item(1317002, 317, '狂怒药水',   'potionViolet', 4, potionFor('提高攻击'), potionUse),
  item(1317003, 317, '坚韧药水',   'potionBlue',   4, potionFor('降低受到的伤害'), potionUse),
  item(1317004, 317, '疾风药水',   'potionGreen',  4, potionFor('加快行动'), potionUse),
  item(1317005, 317, '勇气印记',   'markSword',    5, '在一战到底中持续提高攻击。'),
  item(1317006, 317, '守护印记',   'markShield',   5, '在一战到底中持续提高防御。'),
  item(1317007, 317, '生机印记',   'markHeart',    5, '在一战到底中持续提高生命。'),
  item(1318001, 318, '跃关卷轴',   'scrollTied',   4, scroll, usedAt(PanelId.skipGatePanel)),
  item(1318002, 318, '高级跃关卷轴', 'scrollGold', 5, fineScroll, usedAt(PanelId.skipGatePanel)),
]
