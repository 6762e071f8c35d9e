import { AoeTemplateInfo } from '#config/battle/aoeTemplateList'
import { BuffStateTemplateInfo } from '#config/battle/buffStateTemplateList'
import { BuffTemplateInfo } from '#config/battle/buffTemplateList'
import { FigureTemplateInfo } from '#config/battle/figureTemplateList'
import { SkillEffectTemplateInfo } from '#config/battle/skillEffectTemplateList'
import { SkillTemplateInfo } from '#config/battle/skillTemplateList'
import { GateTemplateInfo } from '#config/gates/gateTemplateList'
import { MonsterTemplateInfo } from '#config/gates/monsterTemplateList'
import { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { collected, type SampleTables, table } from '../sample'
import { buffRows, buffStateRows } from './buffs'
import { fieldRows } from './fields'
import { figures } from './figures'
import gateCopper from './gateCopper.table'
import lateGates from './lateGates.table'
import maps from './maps.table'
import preLoads from './preLoads.table'
import { allLooks } from './presentation'
import { roles } from './roles'
import { allSkills } from './skill'
import { squadMonsters } from './squads'
import { gateMonsters, gates } from './stages'
import './kits'

export default {
  aoeTemplateList: table(AoeTemplateInfo, fieldRows),
  buffStateTemplateList: table(BuffStateTemplateInfo, buffStateRows),
  buffTemplateList: table(BuffTemplateInfo, buffRows),
  figureTemplateList: table(FigureTemplateInfo, figures),
  gateCopperTemplateList: gateCopper,
  gateTemplateList: table(GateTemplateInfo, gates),
  mainBattleTemplateList: lateGates,
  mapTemplateList: maps,
  monsterTemplateList: collected(MonsterTemplateInfo, () => [...gateMonsters, ...squadMonsters()]),
  preLoadTemplateList: preLoads,
  roleTemplateList: table(RoleTemplateInfo, roles),
  skillEffectTemplateList: collected(SkillEffectTemplateInfo, allLooks),
  skillTemplateList: collected(SkillTemplateInfo, allSkills),
} satisfies SampleTables
