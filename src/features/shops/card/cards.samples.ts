/*
 * Sample openings of the card panels, either after a purchase or as an offer to a new account at
 * gate 80. The preview needs neither.
 */
import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily as R } from '#features/payments/recharge/rechargeFamily.table'

/**
 * Returns a prepare step that pays for the family's product at productAt's default position.
 */
const buy = (family: number) => (hand: Hand) => hand.command('pay', { product: productAt(family)?.id })
/**
 * Shared by the three offer samples. `as const` keeps the account as the literal 'new' instead of
 * widening it to string.
 */
const atGate80 = { account: 'new', prepare: (hand: Hand) => hand.command('gate', { gate: 80 }) } as const

export default [
  { panel: 'exclusivePrivilegePanel', prepare: buy(R.Type_Monthly_Card) },
  { panel: 'exclusivePrivilegePanel', name: 'discount', ...atGate80 },
  { panel: 'gemPerksPanel', prepare: buy(R.Type_GemPerks) },
  { panel: 'gemPerksPanel', name: 'offer', ...atGate80, act: hand => hand.tap('heart') },
  { panel: 'supremePrivilegePanel', prepare: buy(R.Type_SupremeFOUR) },
  { panel: 'supremePrivilegePanel', name: 'offer', ...atGate80 },
  { panel: 'privilegePreviewView', params: () => [8] },
] satisfies Sample[]
