import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'

const WEEK_BUNDLE = 5
const pay = (family: number, index: number) => (hand: Hand) => hand.command('pay', { product: productAt(family)?.id, index })

export default [
  { panel: 'dailyDealTabView' },
  { panel: 'dailyDealTabView', name: 'bought', act: pay(WEEK_BUNDLE, 6) },
  {
    panel: 'xinshouTehuiPanel',
    account: 'new',
    prepare: hand => hand.command('gate', { gate: 30 }),
    act: pay(R.Type_XinshouTehui, 2),
  },
  { panel: 'dailyDoublePanel' },
  { panel: 'dailyDoublePanel', name: 'bought', act: pay(R.Type_DailyDouble, 2) },
  { panel: 'accumulatedRechargePanel' },
  { panel: 'dailySalePanel' },
  ...(['Btn0', 'Btn1', 'Btn2'] as const).map(
    (name): Sample => ({ panel: 'dailySalePanel', name, act: hand => hand.tap(`tabLayer/${name}`) }),
  ),
] satisfies Sample[]
