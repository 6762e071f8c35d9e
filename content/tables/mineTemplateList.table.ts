import { MineTemplateInfo } from '../../src/features/expeditions/mine/mineTemplateList'
import { mineCells } from './expeditions/mine'
import { table } from './sample'

export default table(MineTemplateInfo, mineCells)
