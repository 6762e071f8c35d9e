/*
 * Exports the gate token table with `gateTokens` as its rows.
 */
import { GateTokenTemplateInfo } from '../../src/features/activities/welfare/gateTokenTemplateList'
import { gateTokens } from './activities/passes'
import { table } from './sample'

export default table(GateTokenTemplateInfo, gateTokens)
