import { Trigger } from '#config/panels/trigger'
import { UIConst } from '#config/panels/uiConst'
import { awardsOfDay, numbers, refer } from '#config/templates/fields'
import { rowOf } from '#config/templates/templateInfo'
import { listOf } from '#config/templates/templateList'
import { bool, int16, int32, int64, string, uint8 } from '#core/binary/layout'
import { strSplitToInts } from '#core/text/numberText'
import { shortNumber } from '#core/text/sharedTexts'
import { configHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { TaskType } from './taskType.table'

/** This condition counts in hundredths of the currency unit. */
export const IN_HUNDREDTHS = 25

const detail = {
  /** Gate that unlocks the task, 0 = none. */
  need_gate: int16,
  need_reg_days: int16,
  need_open_days: int16,
  /** Text ids of title and content. */
  langIds: numbers(',', 'texts'),
  sortIndex: int32,
  /** Id of the thing that the condition counts. */
  needId: int32,
  needCount: int64,
  condition: uint8,
  /** Awards; for a seven-day target they depend on the day of the server. */
  awardStr: refer(string, 'awardTemplateList', (text: string) =>
    strSplitToInts(text).flatMap(row => (row.length > 1 ? row.slice(2) : row)),
  ),
  /** Jump link of the go button. */
  completeHandlers: string,
  /** Activity points or achievement score. */
  active: int32,
  /** Whether a tip is shown when the task can be claimed. */
  finishShowTip: bool,
}

/** One task. `preTaskId` is the previous task of its chain. */
export class TaskTemplateInfo extends rowOf({ id: int32, preTaskId: int32, type: uint8 }, detail, {
  active: 0,
  finishShowTip: false,
}) {
  declare titleStr: string
  declare contentStr: string
  declare awardList: ItemInfo[]
}

export class TaskTemplateList extends listOf(TaskTemplateInfo) {
  override getInfo(taskId: number): TaskTemplateInfo | null {
    return this.detailed(taskId)
  }

  override parseInfo2(row: TaskTemplateInfo): void {
    super.parseInfo2(row)
    if (row.condition === IN_HUNDREDTHS) row.needCount /= 100
    const { yuyanbaoManager } = managerHub
    const [title, content] = row.langIds
    const color = row.type === TaskType.MainTask_Type ? '#ff5b5b' : '#d45500'
    const count = UIConst.getColorString(shortNumber(row.needCount), color)
    row.titleStr = yuyanbaoManager.getDescript(title)
    row.contentStr = yuyanbaoManager.getDescript(content, count)
    if (row.type !== TaskType.SevenDay_Standard_Type) {
      row.awardList = configHub.awardTemplateList.getPropsByStr(row.awardStr, '|')
    }
  }

  getDeployEvent(taskId: number): Trigger | null {
    const text = this.getInfo(taskId)?.completeHandlers
    if (!text) return null
    const link = new Trigger()
    link.initWithString(text)
    return link
  }

  /** The awards of a seven-day target on a day of the server. If several ranges contain the day, the first one counts. */
  getAwardListByOpenDay(taskId: number, day: number): ItemInfo[] {
    const window = strSplitToInts(this.getInfo(taskId)?.awardStr).find(([from, to]) => from <= day && day <= to)
    return configHub.awardTemplateList.getPropsByIds(window ? awardsOfDay([window], day) : [])
  }
}
