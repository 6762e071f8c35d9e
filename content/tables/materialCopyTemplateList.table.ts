import { MaterialCopyTemplateInfo } from '../../src/features/dungeons/material/materialCopyTemplateList'
import { materialCopies } from './dungeons/copies'
import { table } from './sample'

export default table(MaterialCopyTemplateInfo, materialCopies)
