import { RingTemplateInfo } from '../../src/features/gear/ring/ringTemplateList'
import { rings } from './gear/rings'
import { table } from './sample'

export default table(RingTemplateInfo, rings)
