/*
 * Collects the rows of seven gear tables under the names of their template lists. Six are joined
 * with their template classes here.
 */
import { ArtifactTemplateInfo } from '#features/gear/artifact/artifactTemplateList'
import { EquipPlaceTemplateInfo } from '#features/gear/equip/equipPlaceTemplateList'
import { EquipSuitTemplateInfo } from '#features/gear/equip/equipSuitTemplateList'
import { GemTemplateInfo } from '#features/gear/gem/gemTemplateList'
import { RingTemplateInfo } from '#features/gear/ring/ringTemplateList'
import { StarPatternTemplateInfo } from '#features/gear/starPattern/starPatternTemplateList'
import { type SampleTables, table } from '../sample'
import { artifacts } from './artifacts'
import { equipment, suits } from './equipment'
import { gems } from './gems'
import ringProperties from './ringProperties.table'
import { rings } from './rings'
import { starPatterns } from './starPatterns'

/**
 * `ringProperties` is already a finished table, so it goes in without `table`. The keys are
 * checked against `SampleTables` without losing their exact names. `equipment` and `suits` also
 * have table modules of their own, which use the same rows.
 */
export default {
  artifactTemplateList: table(ArtifactTemplateInfo, artifacts),
  equipPlaceTemplateList: table(EquipPlaceTemplateInfo, equipment),
  equipSuitTemplateList: table(EquipSuitTemplateInfo, suits),
  gemTemplateList: table(GemTemplateInfo, gems),
  ringPropertyTemplateList: ringProperties,
  ringTemplateList: table(RingTemplateInfo, rings),
  starPatternTemplateList: table(StarPatternTemplateInfo, starPatterns),
} satisfies SampleTables
