import { PayType } from '#config/items/itemId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { levelsGained, PassText } from './passRules'

const Text = { notBought: 10000732, question: 10000733 }

/** Asks whether to raise a pass for gold, or tells why it can't be raised. */
export function offerLevels(type: number, variant: number, nameText: number, buy: () => void): void {
  const { progressAwardInfo: passes, selfPlayerInfo } = dataHub
  const { progressRewardTemplateList: levels, conditionTemplateList: defines } = configHub
  const { tipsManager } = managerHub
  const level = levels.getTempByExp(type, variant, passes.getExp(type))?.level ?? 0
  const [, gold, gain] = defines.getProgressAwardCost(type) ?? []
  if (!passes.isBuyAward(type)) tipsManager.showFloatDesc(Text.notBought)
  else if (!levels.getTempByLevel(type, variant, level + 1)) tipsManager.showFloatDesc(PassText.topLevel)
  else if (gold !== undefined && selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, gold, true))
    tipsManager.showDialogTip(text(Text.question, gold, text(nameText), levelsGained(type, variant, gain)), buy)
}
