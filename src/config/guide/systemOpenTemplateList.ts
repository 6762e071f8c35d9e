import { int8, int16, int32, string } from '#core/binary/layout'
import { textId } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'

const detail = {
  name: textId,
  descript: string,
  /** Main-line gate that opens the system. */
  open_gate: int32,
  /** VIP level that opens it whatever the rest says; 0 for none. */
  vip: int8,
  /** Days since the account was created. */
  reg_days: int16,
  /** Days since the server opened. */
  open_days: int16,
  rechargeCount: int32,
}

export class SystemOpenTemplateInfo extends rowOf({ id: int32, panelId: int32 }, detail) {}

/** What a player must have reached to see each system. */
export class SystemOpenTemplateList extends listOf(SystemOpenTemplateInfo) {
  readonly Club_Id = 9
  readonly Day_Boss_Id = 25
  readonly Week_Boss_Id = 26
  readonly Club_Boss_Id = 41
  readonly DailSale = 123
  private readonly byPanel = this.groupBy(row => row.panelId)

  getItem(id: number): SystemOpenTemplateInfo | null {
    return this.detailed(id)
  }

  getTmpByPanelId(panelId: number): SystemOpenTemplateInfo | null {
    return panelId > 0 ? this.getInfo2(this.byPanel.get(panelId)?.at(-1) ?? null) : null
  }
}
