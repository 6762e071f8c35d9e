import { TaskActiveTemplateInfo } from '../../src/features/profile/mission/taskActiveTemplateList'
import { scoreBoxes } from './profile/tasks'
import { table } from './sample'

export default table(TaskActiveTemplateInfo, scoreBoxes)
