import { PayType } from '#config/items/itemId.table'
import { SharedText } from '#core/text/sharedText.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import { ActivitiesText } from '../activitiesText.table'
import { levelsGained } from './passRules'

/** Asks whether to raise a pass for gold, or tells why it can't be raised. */
export function offerLevels(type: number, variant: number, nameText: number, buy: () => void): void {
  const { progressAwardInfo: passes, selfPlayerInfo } = dataHub
  const { progressRewardTemplateList: levels, conditionTemplateList: defines } = configHub
  const { tipsManager } = managerHub
  const level = levels.getTempByExp(type, variant, passes.getExp(type))?.level ?? 0
  const [, gold, gain] = defines.getProgressAwardCost(type) ?? []
  if (!passes.isBuyAward(type)) tipsManager.showFloatDesc(ActivitiesText.buyPassFirst)
  else if (!levels.getTempByLevel(type, variant, level + 1)) tipsManager.showFloatDesc(SharedText.levelAtTop)
  else if (gold !== undefined && selfPlayerInfo.moneyInfo.checkMoneyEnough(PayType.Gold, gold, true))
    tipsManager.showDialogTip(
      text(ActivitiesText.buyLevelsQuestion, gold, text(nameText), levelsGained(type, variant, gain)),
      buy,
    )
}
