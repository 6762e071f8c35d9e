/*
 * Exports the figure table, whose rows are built in `battle/figures`.
 */
import { FigureTemplateInfo } from '../../src/config/battle/figureTemplateList'
import { figures } from './battle/figures'
import { table } from './sample'

export default table(FigureTemplateInfo, figures)
