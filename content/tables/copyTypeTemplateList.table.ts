import { CopyTypeTemplateInfo } from '../../src/features/home/modes/copyTypeTemplateList'
import { modes } from './home/icons'
import { table } from './sample'

export default table(CopyTypeTemplateInfo, modes)
