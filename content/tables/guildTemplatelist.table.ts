/*
 * Pairs the club template with the level rows in `clubLevels`.
 */
import { GuildTemplateInfo } from '../../src/features/social/club/guildTemplateList'
import { table } from './sample'
import { clubLevels } from './social/clubs'

export default table(GuildTemplateInfo, clubLevels)
