import { RobCatFoodTemplateInfo } from '#features/social/catHouse/robCatFoodTemplateList'
import { GuildSkillTemplateInfo } from '#features/social/club/guildSkillTemplateList'
import { GuildTemplateInfo } from '#features/social/club/guildTemplateList'
import { RankActivityTemplateInfo } from '#features/social/rank/rankActivityTemplateList'
import { RankAwardTemplateInfo } from '#features/social/rank/rankAwardTemplateList'
import { type SampleTables, table } from '../sample'
import { catFoods, clubLevels, clubSkills, raceAwards, races } from './clubs'

export default {
  guildSkillTemplateList: table(GuildSkillTemplateInfo, clubSkills),
  guildTemplatelist: table(GuildTemplateInfo, clubLevels),
  rankActivityTemplatelist: table(RankActivityTemplateInfo, races),
  rankAwardTemplateList: table(RankAwardTemplateInfo, raceAwards),
  robCatFoodTemplateList: table(RobCatFoodTemplateInfo, catFoods),
} satisfies SampleTables
