import { SailCopyTemplateInfo } from '../../src/features/expeditions/sail/sailCopyTemplateList'
import { sailCopies } from './expeditions/sail'
import { table } from './sample'

export default table(SailCopyTemplateInfo, sailCopies)
