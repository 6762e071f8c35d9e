import { TreasureSuitTemplateInfo } from '../../src/features/growth/collection/treasureTemplateLists'
import { treasureSuits } from './growth/honours'
import { table } from './sample'

export default table(TreasureSuitTemplateInfo, treasureSuits)
