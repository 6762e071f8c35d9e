import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { gatePass } from './gatePassRules'

const atGate25 = { account: 'new', prepare: (hand: Hand) => hand.command('gate', { gate: 25 }) } as const

export default [
  { panel: 'tongGuanZhanLingPanel', ...atGate25 },
  {
    panel: 'tongGuanZhanLingPanel',
    name: 'bought',
    act: hand => hand.command('pay', { product: gatePass.productOf(gatePass.steps[0])?.id, index: 1 }),
  },
  { panel: 'tongGuanZhanLingBuyPanel', ...atGate25 },
  { panel: 'tongGuanZhanLingBuyPanel', name: 'waiting' },
] satisfies Sample[]
