import { SevenLoginTemplateInfo } from '../../src/features/activities/welfare/sevenLoginTemplateList'
import { sevenLogins } from './activities/passes'
import { table } from './sample'

export default table(SevenLoginTemplateInfo, sevenLogins)
