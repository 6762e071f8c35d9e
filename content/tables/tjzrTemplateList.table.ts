import { TjzrTemplateInfo } from '../../src/features/heroes/recommended/tjzrTemplateList'
import { lineUps } from './home/previews'
import { table } from './sample'

export default table(TjzrTemplateInfo, lineUps)
