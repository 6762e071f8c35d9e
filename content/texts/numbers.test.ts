import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { parseSync } from 'vite'
import { expect, test } from 'vitest'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import '../tables'
import { setting } from '../tables/defines/setting'
import { MERGED_MATERIALS } from '../tables/leader/wardrobe'
import { Arena } from '../tables/rules'
import { allProducts } from '../tables/shops/products'
import rechargeDays from '../tables/shops/rechargeDayAwards.table'

// A number that a table or a rule sets stands in a text as `${…}`, taken from there. So a change reaches the text, too.

/** Numbers that may be typed, with the reason why nothing else sets them. */
const TYPED: Readonly<Record<string, RegExp>> = {
  'a day ends at midnight': /每[日天]0(点|:00)|当天24点/,
  'one try costs one ticket, key or point': /消耗1[张把份枚根点](?!宝典)|消耗\|1枚|逗猫1次|^1点体力$|次数为0。|x1增加1次挑战/,
  'growth starts at these values': /重置为1[级星]|件1星神器|当前为1级|全部回到0级/,
  'one of a kind is just one': /其中1名|1位天选之王|第1个援军位|提升1阶|有1种方式|为1到|合成1个高一级|1级宝石计1分|购买1张/,
  'a unit of money or time': /1张抵1元|充值1元|^1分钟$|^1天前$|1秒后/,
  'a pair has two': /两[位名](普通)?英雄不能同时上阵|缔结契约的两位|两枚同组|两次之间/,
  'a cell has eight neighbours, and two rows beside its own': /周围8格|上下两排/,
  'the calendar': /持续一周/,
  'what the screen has: double taps, places, groups of draws': /连点两次|[看向]前三|三组(抽取|十连)|首充第.天/,
  'the limit of a check': /大于0/,
  'the line-up has these heroes': /两名坦克守护后排|五位英雄都不难获得，适合最初的一周/,
  'a hero blocks half of the damage': /承受一半伤害/,
  'words and names':
    /精神百倍|星辰耀四方|十连胜|晚上八点|===111|荣誉值千金|千锤百炼|五谷丰登|三文鱼|四叶草|南十字|百炼秘境|[选费]十连|七日(达标|登录)|^[一二三四五六七八九]+$/,
}
const NUMERAL = /[0-9０-９两二三四五六七八九十百千半]|一(?=个?(小时|分钟|天|周|月))/

const HAN = /\p{Script=Han}/gu
/** In screens and in the server, shorter texts are values and names, which say no rule. */
const SHORTEST_RULE = 7

const root = join(import.meta.dirname, '../..')
const filesIn = (folder: string, but: RegExp) =>
  readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' })
    .map(name => join(folder, name))
    .filter(name => /\.ts$/.test(name) && !/\.(test|samples|dev|d)\.ts$/.test(name) && !but.test(name))
/** Skills have a test of their own, which compares their numbers with what acts. */
const texts = [...filesIn('content/texts', /forbiddenWords/), ...filesIn('content/tables', /numerals|tables.battle/)]
const screens = [
  ...filesIn('src', /boot|net|commonMessageSender/),
  ...filesIn('content/view', /^$/),
  ...filesIn('server/features', /sampleLetters|chat/),
]

/** All strings and templates of a file, with "|" in place of each value. */
function stringsIn(node: unknown): string[] {
  if (typeof node !== 'object' || node === null) return []
  const { type, value, quasis } = node as Partial<Record<'type' | 'value', unknown>> & {
    quasis?: { value: { cooked: string } }[]
  }
  const literal = type === 'Literal' && typeof value === 'string' ? [value] : []
  const template = type === 'TemplateLiteral' ? [quasis!.map(quasi => quasi.value.cooked).join('|')] : []
  return [...literal, ...template, ...Object.values(node).flatMap(stringsIn)]
}

const lastDay = Math.max(...(rechargeDays.rows as readonly { day: number }[]).map(({ day }) => day))
const cardPrice = allProducts().find(({ payType }) => payType === RechargeFamily.Type_Perpetual_Card)!.price
const [, , , refreshPrice] = setting('friend_params')

const used = new Set<string>()

/** The Chinese texts of a file with a number that is typed without a reason. */
const typedIn = (code: string, shortest = 1): string[] =>
  stringsIn(parseSync('texts.ts', code).program).filter(text => {
    if (Object.values(REPEATED).includes(text)) return false
    if ((text.match(HAN)?.length ?? 0) < shortest) return false
    // Markup, placeholders and the numbers of a list
    const plain = text
      .replace(/<[^>]*>|\n/g, '|')
      .replace(/\{\d\}/g, '')
      .replace(/(^|\|)\d\. /g, '|')
      .replace(/^\|+|\|+$/g, '')
    const rest = Object.entries(TYPED).reduce((left, [reason, words]) => {
      if (words.test(left)) used.add(reason)
      return left.replace(new RegExp(words, 'g'), '')
    }, plain)
    return NUMERAL.test(rest)
  })

/** Texts whose wording is fixed. The number in them can only repeat the one that the code uses. */
const REPEATED: Readonly<Record<string, string>> = {
  'src/features/activities/welfare/recharge/jitianGiftPanel.ts': `累充${lastDay}天 领豪礼！`,
  'src/features/ladders/arena/screens/arenaMainPanel.ts': `决斗场开放时间为0:00-${Arena.closesAt}: 00`,
  'src/features/shops/card/exclusivePrivilegePanel.view.ts': `原价:¥${cardPrice / 100}`,
  'src/features/social/friends/friendTabView.ts': `刷新${refreshPrice} `,
  'content/view/kit/leader.ts': `自动消耗背包${MERGED_MATERIALS}个相同道具进行升级合成材料`,
}

test('a text with fixed words names the number that the code uses', () => {
  expect(
    Object.entries(REPEATED).filter(([file, text]) => !readFileSync(join(root, file), 'utf8').includes(`'${text}'`)),
  ).toEqual([])
})

test('a number in a text comes from the table or the rule that sets it', () => {
  expect(typedIn(`['1. 每天0:00开放', \`每天\${free}次\`, '每天5次', '消耗五枚', '休战一小时', '第一名']`)).toEqual([
    '每天5次',
    '消耗五枚',
    '休战一小时',
  ])
  const typed = (files: string[], shortest?: number) =>
    files.flatMap(file => typedIn(readFileSync(join(root, file), 'utf8'), shortest).map(text => `${file}: ${text}`))
  expect([...typed(texts), ...typed(screens, SHORTEST_RULE)]).toEqual([])
  expect(Object.keys(TYPED).filter(reason => !used.has(reason))).toEqual([])
})
