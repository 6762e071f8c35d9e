/*
 * Exports the find table with the `draws` as its rows.
 */
import { FindTemplateInfo } from '../../src/features/shops/draw/findTemplateList'
import { draws } from './activities/timed'
import { table } from './sample'

export default table(FindTemplateInfo, draws)
