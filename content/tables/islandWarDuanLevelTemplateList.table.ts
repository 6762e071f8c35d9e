/*
 * Wraps the score ranges of the island war duans as a table.
 */
import { IslandWarDuanLevelTemplateInfo } from '../../src/features/ladders/islandWar/islandWarDuanLevelTemplateList'
import { islandDuans } from './ladders/tiers'
import { table } from './sample'

export default table(IslandWarDuanLevelTemplateInfo, islandDuans)
