import { numbers } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { int8, int16 } from '#core/binary/layout'

const key = {
  id: int16,
  /** A day of the activity. */
  tabId: int16,
  actType: int16,
  /** A tab of that day. */
  tabIndex: int8,
}

/** The tasks of one tab of a task activity. */
export class ActivityAdventureTemplateInfo extends rowOf(key, { taskList: numbers('|', 'taskTemplateList') }) {}

export class ActivityAdventureTemplateList extends listOf(ActivityAdventureTemplateInfo) {
  private readonly byActivity = this.groupBy(row => row.actType)

  getInfoByTabId(tabId: number): ActivityAdventureTemplateInfo | null {
    return this.detailed(tabId)
  }

  getTaskList(actType: number, tabId: number, tabIndex = 1): number[] {
    const tab = this.byActivity.get(actType)?.find(row => row.tabId === tabId && row.tabIndex === tabIndex)
    return this.getInfo2(tab ?? null)?.taskList ?? []
  }

  protected override keyOf(row: ActivityAdventureTemplateInfo): number {
    return row.tabId
  }
}
