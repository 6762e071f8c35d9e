import type { FighterRecord } from '#battle/field/fighterRecord'
import { dataHub } from '#hubs'

/** The player's heroes of a line-up (hero id by place, 0 for none), as the battle simulation takes them. */
export function lineupRecords(lineup: ReadonlyMap<number, number>): FighterRecord[] {
  return [...lineup].flatMap(([place, heroId]) => {
    const hero = heroId > 0 ? dataHub.heroInfoList.getHeroItemInfo(heroId) : null
    if (!hero) return []
    return {
      templateId: heroId,
      place,
      stage: hero.getStage(),
      star: hero.getStarCount(),
      fight: hero.combat,
      properties: hero.propertys.map(({ id, value }) => [id, value]),
      skills: [
        ...dataHub.talentInfo.getRoleSkillId(heroId),
        ...dataHub.equipInfoList.getArtifactZhuanShuSkillByHeroId(heroId),
        ...hero.getStarPatterSkillList(),
      ],
      skinId: hero.skinId,
    }
  })
}
