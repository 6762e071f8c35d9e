import { DailyAttendanceTemplateInfo } from '../../src/features/activities/welfare/dailyAttendanceTemplateList'
import { attendance } from './activities/passes'
import { table } from './sample'

export default table(DailyAttendanceTemplateInfo, attendance)
