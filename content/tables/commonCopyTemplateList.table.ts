import { CommonCopyTemplateInfo } from '../../src/features/dungeons/commonCopy/commonCopyTemplateList'
import { buildings } from './dungeons/copies'
import { table } from './sample'

export default table(CommonCopyTemplateInfo, buildings)
