import { ConditionType } from '#config/defines/conditionType.table'
import { configHub } from '#hubs'
import type { SceneInfo } from '../sceneInfo'
import { SkillItem } from '../skill/skillItem'
import type { RoleInfo } from './roleInfo'

/** A skill at a level, or null when the table lacks either. `cd` and `firstWait` replace those of the row. */
export function createSkill(scene: SceneInfo, templateId: number, level: number, cd?: number, firstWait?: number) {
  if (!configHub.skillTemplateList.getSkill(templateId)?.skillList[level - 1]) return null
  const skill = new SkillItem(scene)
  skill.setTempateId(templateId)
  skill.setLevel(level, cd, firstWait)
  return skill
}

/** The id is the template times 100 plus the level. */
export const createSkillById = (scene: SceneInfo, id: number, cd?: number, firstWait?: number): SkillItem | null =>
  createSkill(scene, Math.floor(id / 100), id % 100, cd, firstWait)

/** The skills of the fighter's role, each at the highest level that its stage and stars reach. */
export function templateSkills({ template, stage, star, sceneInfo }: RoleInfo): (SkillItem | null)[] {
  return (template?.skillList ?? []).map(([id]) => {
    const levels = configHub.skillTemplateList.getSkill(id)?.skillList ?? []
    return createSkill(sceneInfo, id, levels.findLastIndex(row => row.needStage <= stage && row.needStar <= star) + 1)
  })
}

/** The skills of elves in battle order; each place of that order has its own first wait and cool-down. */
export function elfSkills(scene: SceneInfo, elfIds: readonly number[]): (SkillItem | null)[] {
  const times = configHub.conditionTemplateList.getValueList2(ConditionType.ELF_SKILL_CD)
  return elfIds.map((id, index) => {
    const elf = configHub.elfTemplateList.getTemp(id)
    if (!elf || !times[index]) return null
    const [, firstWait, cd] = times[index]
    const skill = createSkillById(scene, elf.skillId, cd * 1000, firstWait * 1000)
    if (skill) skill.isElfIndex = index
    return skill
  })
}
