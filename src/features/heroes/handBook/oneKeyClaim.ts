import { configHub, managerHub } from '#hubs'
import { HeroesText } from '../heroesText.table'

const ONE_KEY_PRIVILEGE = 12

/** Whether the one-key button of a book has something to claim and the player has the privilege to use it. */
export function mayClaimWholeBook(hasClaims: boolean, showsTip = false): boolean {
  if (!configHub.privilegeCardTemplateList.getOpenGzByPrivilegeType(ONE_KEY_PRIVILEGE, showsTip)) return false
  if (!hasClaims && showsTip) managerHub.tipsManager.showFloatDesc(HeroesText.noBookScore)
  return hasClaims
}

export function claimWholeBook(book: number, hasClaims: boolean): void {
  if (!mayClaimWholeBook(hasClaims, true)) return
  managerHub.handBookMessageSender.sendGetAll(book)
  managerHub.tipsManager.showFloatDesc(HeroesText.allBookScoreClaimed)
}
