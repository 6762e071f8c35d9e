/*
 * Pairs the club skill template with the rows in `clubSkills`.
 */
import { GuildSkillTemplateInfo } from '../../src/features/social/club/guildSkillTemplateList'
import { table } from './sample'
import { clubSkills } from './social/clubs'

export default table(GuildSkillTemplateInfo, clubSkills)
