import { ChenghaoTemplateInfo } from '../../src/features/growth/title/chenghaoTemplateList'
import { honours } from './growth/honours'
import { table } from './sample'

export default table(ChenghaoTemplateInfo, honours)
