import { ItemStateType as is } from '#config/items/itemStateType'
import type { HeroItemInfo } from '#state/heroItemInfo'
import type { ItemInfo } from '#state/itemInfo'

export interface ItemTipOptions {
  /** Opened from the player's own bag or gear: the tip may act on the item. */
  isBag?: boolean
  /** Whose gear it is. */
  heroInfo?: HeroItemInfo | null
  /** A drug of the leader copy, to be used now. */
  isForUse?: boolean
}

type Rule = (options: ItemTipOptions, held: boolean) => string

const USE = (_: ItemTipOptions, held: boolean) => (held ? 'ItemUseTip' : 'ItemTip')
const BOX = (_: ItemTipOptions, held: boolean) => (held ? 'ItemBatchPreviewUseTip' : 'ItemBatchPreviewTip')

/** Kinds of items whose tips follow rules of their own. `held` says that the item lies in a bag. */
const rules: readonly [test: (category: number) => boolean, rule: Rule][] = [
  [category => is.IsRandomBox(category) || is.IsChoicePieces(category) || is.IsChoiceBox(category), BOX],
  [category => is.isBlindBox(category) || is.isGateSkip(category), USE],
  [is.isMountWingDan, ({ isBag }, held) => (isBag && !held ? 'ItemBatchUseTip' : 'ItemTip')],
  [is.isChenghaoJiHuo, ({ isBag }, held) => (isBag && held ? 'ItemUseYuLanTip' : 'ItemYuLanTip')],
  [is.isMerge, ({ isBag }) => (isBag ? 'ItemBatchUseTip' : 'ItemTip')],
  [is.isLeaderCopyDrug, ({ isForUse }) => (isForUse ? 'ItemBatchUseTip' : 'ItemTip')],
]

/** The class of the tip for an item that has no panel of its own. */
export function itemTipClass(item: ItemInfo, options: ItemTipOptions): string {
  const held = item.getBagType() > 0
  const rule = rules.find(([test]) => test(item.getCategoryId()))?.[1]
  if (rule) return rule(options, held)
  const { template } = item
  // An item with a link to another screen is used there.
  if (!template?.can_use || !held || template.deploy_event) return 'ItemTip'
  return template.can_batch ? 'ItemBatchUseTip' : 'ItemUseTip'
}
