import { now } from '#core/time/systemDateInfo'
import { isAwardOpen } from '#features/activities/welfare/privileges'
import { productAt } from '#features/payments/pack/packProduct'
import { RechargeFamily } from '#features/payments/recharge/rechargeFamily.table'
import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'

const HELD = 1
const [DAYS_OF_PURCHASE, MOST_DAYS] = [30, 1500]

/** The player's supreme tier, and the tier that can be bought next. */
export function supremeOffer() {
  const { wonderActivityInfo: welfare, systemDateInfo } = dataHub
  const cards = configHub.privilegeCardTemplateList
  const { type, state, index } = welfare.getSupremePrivilegeState()
  const record = welfare.getPrivilegeDataByType(type)
  const isHeld = state === HELD
  const daysLeft = isHeld && record ? systemDateInfo.getBetweenTimeDay(now(), record.validDate) - 1 : 0
  const sold = isHeld ? cards.getNextList(type) : cards.getListByType(type)
  return {
    type,
    /** From 1. */
    rank: index + 1,
    isHeld,
    daysLeft,
    isClaimable: !record || isAwardOpen(record),
    isCapped: isHeld && daysLeft + DAYS_OF_PURCHASE >= MOST_DAYS,
    hasPreview: type !== cards.Supreme_SIX && (isHeld || type !== cards.Supreme_ONE),
    isUpgrade: isHeld && type !== cards.Supreme_SIX,
    sold,
    product: sold ? productAt(RechargeFamily.Type_SupremeONE + sold.type - cards.Supreme_ONE) : undefined,
  }
}

function fullDailyAward(type: number): ItemInfo | undefined {
  const awardId = configHub.privilegeCardTemplateList.getListByType(type)?.dailyAward[0]?.[2]
  return awardId === undefined ? undefined : configHub.awardTemplateList.getPropsByIds([awardId])[0]
}

/** The daily award of a tier. If the player has upgraded today, the award already claimed for the lower tier is subtracted. */
export function dailyAwardOf(type: number): ItemInfo | null {
  const award = fullDailyAward(type)
  const claimedType = dataHub.wonderActivityInfo.getDalityRewardState()
  const paid = claimedType === type ? 0 : (fullDailyAward(claimedType)?.count ?? 0)
  return award ? ItemInfo.of(award.tempId, award.count - paid) : null
}

export interface PrivilegeLine {
  textId: number
  isNew: boolean
}

/** The privileges of a tier. Those that the tier below does not have come first. */
export function privilegeLines(type: number): PrivilegeLine[] {
  const cards = configHub.privilegeCardTemplateList
  const lines = cards.getListByType(type)?.desc ?? []
  const added = lines.length - (cards.getLastList(type)?.desc ?? lines).length
  return lines.map((id, i) => ({ textId: Number(id), isNew: i < added }))
}
