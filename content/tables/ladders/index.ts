/*
 * Turns the rows built in emperor, farms and tiers into tables for the arena, farms, island war,
 * emperor draws and valor ladder. Each list is paired with the template that describes its
 * columns, and the result is spread into the full set of tables.
 */
import { ArenaAwardTemplateInfo } from '#features/ladders/arena/arenaAwardTemplateList'
import { TxohTemplateInfo } from '#features/ladders/emperor/txohTemplateList'
import { FarmTemplateInfo } from '#features/ladders/farm/farmTemplateList'
import { IslandWarAwardTemplateInfo } from '#features/ladders/islandWar/islandWarAwardTemplateList'
import { IslandWarDuanLevelTemplateInfo } from '#features/ladders/islandWar/islandWarDuanLevelTemplateList'
import { IslandWarMatchTemplateInfo } from '#features/ladders/islandWar/islandWarMatchTemplateList'
import { ValorBattleAwardTemplateInfo } from '#features/ladders/valor/valorBattleAwardTemplateList'
import { ValorBattleDuanTemplateInfo } from '#features/ladders/valor/valorBattleDuanTemplateList'
import { type SampleTables, table } from '../sample'
import { emperorDraws } from './emperor'
import { farms } from './farms'
import { allValorAwards, arenaAwards, islandAwards, islandDuans, islandMatches, valorDuans } from './tiers'

/**
 * Row order matters for island awards, where the first matching row is used, so lists are passed
 * on unsorted. The satisfies check tests the object against SampleTables but keeps its exact keys.
 */
export default {
  arenaAwardTemplateList: table(ArenaAwardTemplateInfo, arenaAwards),
  farmTemplateList: table(FarmTemplateInfo, farms),
  islandWarAwardTemplateList: table(IslandWarAwardTemplateInfo, islandAwards),
  islandWarDuanLevelTemplateList: table(IslandWarDuanLevelTemplateInfo, islandDuans),
  islandWarMatchTemplateList: table(IslandWarMatchTemplateInfo, islandMatches),
  txohTemplateList: table(TxohTemplateInfo, emperorDraws),
  valorBattleAwardTemplateList: table(ValorBattleAwardTemplateInfo, allValorAwards),
  valorBattleDuanTemplateList: table(ValorBattleDuanTemplateInfo, valorDuans),
} satisfies SampleTables
