import { ActivityAdventureTemplateInfo } from '../../src/features/activities/trip/activityAdventureTemplateList'
import { taskTabs } from './activities/passes'
import { table } from './sample'

export default table(ActivityAdventureTemplateInfo, taskTabs)
