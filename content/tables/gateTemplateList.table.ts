/*
 * Exports the gate table, whose rows are built in `battle/stages`.
 */
import { GateTemplateInfo } from '../../src/config/gates/gateTemplateList'
import { gates } from './battle/stages'
import { table } from './sample'

export default table(GateTemplateInfo, gates)
