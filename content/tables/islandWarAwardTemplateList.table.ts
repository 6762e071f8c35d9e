/*
 * Wraps the island war award rows from ladders/tiers as a table.
 */
import { IslandWarAwardTemplateInfo } from '../../src/features/ladders/islandWar/islandWarAwardTemplateList'
import { islandAwards } from './ladders/tiers'
import { table } from './sample'

export default table(IslandWarAwardTemplateInfo, islandAwards)
