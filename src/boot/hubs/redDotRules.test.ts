import { expect, test } from 'vitest'
import { RedDotTester } from '#state/redDotTester'
import { redDotRules } from './redDotRules'

/** Rules that listen to the same event look in this order: later ones lean on what earlier ones have found. */
const order = `
  Talent Activity Equip GourmetSupply Club Boss WeekActivity Email WonderActivity EggHouse Hero FirstRecharge SystemFirstOpen
  BlindBox HandBook Gift Mission Bag OnHook Copy RobCatFood Vip AdvancePrison MaterialCopy Arena BalanceShop Chat RankAward
  FetterSystem MadeGift ValorBattle StarPattern ActivityTask ChosenEmperor Mine Chenghao Farm
`
  .trim()
  .split(/\s+/)

const files = import.meta.glob<Record<string, unknown>>(['../../{features,state}/**/*{RedDot,FirstOpen}*.ts', '!**/*.test.ts'], {
  eager: true,
})

test('every rule of the red dots is in the list, at its place', () => {
  const written = Object.values(files)
    .flatMap(module => Object.values(module))
    .filter(value => typeof value === 'function' && value.prototype instanceof RedDotTester)
  const nameOf = (rule: unknown) => (rule as { name: string }).name.replace(/(RedDot)?Tester$/, '')
  expect(redDotRules.map(nameOf)).toEqual(order.filter(name => written.some(rule => nameOf(rule) === name)))
})
