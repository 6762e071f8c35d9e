/*
 * Wraps the rows of ranks a ranked player can challenge as a table.
 */
import { IslandWarMatchTemplateInfo } from '../../src/features/ladders/islandWar/islandWarMatchTemplateList'
import { islandMatches } from './ladders/tiers'
import { table } from './sample'

export default table(IslandWarMatchTemplateInfo, islandMatches)
