import { TaskTemplateInfo } from '../../src/features/profile/mission/taskTemplateList'
import { tasks } from './profile/tasks'
import { table } from './sample'

export default table(TaskTemplateInfo, tasks)
