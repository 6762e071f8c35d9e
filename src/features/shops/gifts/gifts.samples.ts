import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { FirstRechargeMessage, ValueGiftMessage } from './messages'

const atGate30 = (hand: Hand) => hand.command('gate', { gate: 30 })

export default [
  { panel: 'chaozhiBasePanel', account: 'new', prepare: atGate30 },
  {
    panel: 'firstRechargePanel',
    account: 'new',
    prepare: atGate30,
    act: hand => hand.command('pay', { product: productAt(RechargeFamily.Type_FirstRecharge)?.id }),
  },
  {
    panel: 'firstRechargePanel',
    name: 'tomorrow',
    prepare: hand => hand.push(FirstRechargeMessage, { openDay: 1, buyState: 1, days: 1, claimed: 1 }),
  },
  { panel: 'chaozhiGiftPanel', account: 'new', prepare: atGate30 },
  {
    panel: 'chaozhiGiftPanel',
    name: 'large',
    prepare: hand => hand.push(ValueGiftMessage, { openDay: 1, stage: 3, buyState: 1 }),
  },
  { panel: 'pigGiftPanel' },
  { panel: 'heroTehuiPanel', account: 'new', prepare: atGate30 },
] satisfies Sample[]
