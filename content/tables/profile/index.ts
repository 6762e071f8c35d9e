import { TaskActiveTemplateInfo } from '#features/profile/mission/taskActiveTemplateList'
import { TaskTemplateInfo } from '#features/profile/mission/taskTemplateList'
import { type SampleTables, table } from '../sample'
import { tasks } from './tasks'
import { scoreBoxes } from './tasks/scoreBoxes'

export default {
  taskActiveTemplateList: table(TaskActiveTemplateInfo, scoreBoxes),
  taskTemplateList: table(TaskTemplateInfo, tasks),
} satisfies SampleTables
