import type { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import type { RoleInfo } from '../fighter/roleInfo'

/** One buff on one fighter. */
export class BuffItemInfo {
  buffTemplateId = 0
  buffGroupId = 0
  buffLevel = 0
  buffTemplate: BuffTemplateInfo | null = null
  buffEndTime = 0
  releaserId = 0
  followAviodTimes = 0

  getReleaser(): RoleInfo | null {
    return null
  }

  getIsSpecialState(_state: number): boolean {
    return false
  }
}
