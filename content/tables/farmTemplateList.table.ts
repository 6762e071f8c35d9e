/*
 * Exports the farm table with `farms` as its rows.
 */
import { FarmTemplateInfo } from '../../src/features/ladders/farm/farmTemplateList'
import { farms } from './ladders/wars'
import { table } from './sample'

export default table(FarmTemplateInfo, farms)
