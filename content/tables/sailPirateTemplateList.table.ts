import { SailPirateTemplateInfo } from '../../src/features/expeditions/sail/sailPirateTemplateList'
import { pirates } from './expeditions/sail'
import { table } from './sample'

export default table(SailPirateTemplateInfo, pirates)
