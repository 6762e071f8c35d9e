import { TreasureUpTemplateInfo } from '../../src/features/growth/collection/treasureTemplateLists'
import { treasureLevels } from './growth/honours'
import { table } from './sample'

export default table(TreasureUpTemplateInfo, treasureLevels)
