import { TreasureTemplateInfo } from '../../src/features/growth/collection/treasureTemplateLists'
import { treasures } from './growth/honours'
import { table } from './sample'

export default table(TreasureTemplateInfo, treasures)
