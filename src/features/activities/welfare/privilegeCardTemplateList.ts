import { PanelId } from '#config/panels/panelId.table'
import { awardsOfDay, awardWindows, numbers, texts } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int16 } from '#core/binary/layout'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { ActivitiesText } from '../activitiesText.table'

type Windows = readonly (readonly number[])[]

const detail = {
  effectDays: int16,
  privileges: numbers('|', 'privilegeTemplateList'),
  desc: texts(';'),
  payAward: awardWindows,
  dailyAward: awardWindows,
}

/** A card that grants privileges for some days. `pretype` is the card that must be bought before it, -1 for none. */
export class PrivilegeCardTemplateInfo extends rowOf({ id: int16, type: int16, pretype: int16 }, detail) {
  /** The awards of the purchase on a day of the server, by default today. */
  getShowPayAward(day?: number): ItemInfo[] {
    return configHub.privilegeCardTemplateList.getListByOpenDay(this.payAward, day)
  }
}

export class PrivilegeCardTemplateList extends listOf(PrivilegeCardTemplateInfo) {
  readonly CardType_DailyFree = 0
  readonly CardType_Perpetual = 1
  readonly CardType_Month = 2
  readonly CardType_Week = 3
  readonly CardType_GemPerks = 4
  readonly CardType_Mine = 5
  readonly Supreme_ONE = 6
  readonly Supreme_TWO = 7
  readonly Supreme_THREE = 8
  readonly Supreme_FOUR = 9
  readonly Supreme_FIVE = 10
  readonly Supreme_SIX = 11
  private readonly followers = this.groupBy(row => row.pretype)

  getListByOpenDay(windows: Windows, day?: number): ItemInfo[] {
    return configHub.awardTemplateList.getPropsByIds(awardsOfDay(windows, day || dataHub.serverOpenDay))
  }

  getList(): PrivilegeCardTemplateInfo[] {
    return this.getAll()
  }

  getListByType(type: number): PrivilegeCardTemplateInfo | null {
    return this.detailed(type)
  }

  /** The next card of the chain, or this card if it is the last one. */
  getNextList(type: number): PrivilegeCardTemplateInfo | null {
    return this.getListByType(this.followers.get(type)?.at(-1)?.type ?? type)
  }

  getLastList(type: number): PrivilegeCardTemplateInfo | null {
    const before = this.getListByType(type)?.pretype ?? -1
    return before === -1 ? null : this.getListByType(before)
  }

  jumpTqPanel(): void {
    managerHub.uiManager.showPanel(PanelId.supremePrivilegePanel)
  }

  /** Whether the player has a supreme card with this privilege type. If not, `showDialog` offers one. */
  getOpenGzByPrivilegeType(privilegeType: number, showDialog = false): boolean {
    const privilege = configHub.privilegeTemplateList.getList(privilegeType)[0]
    const { state, index } = privilege ? dataHub.wonderActivityInfo.getSupremePrivilegeIdx(privilege.id) : { state: 0, index: 0 }
    if (state === 1) return true
    if (showDialog) {
      managerHub.tipsManager.showDialogTip2({
        desc: text(ActivitiesText.supremeRankNeeded, index),
        onBtn1Click: this.jumpTqPanel,
        cbTarget: this,
      })
    }
    return false
  }

  protected override keyOf(row: PrivilegeCardTemplateInfo): number {
    return row.type
  }
}
