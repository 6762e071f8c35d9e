import { RoleStarUpTemplateInfo } from '../../src/config/heroes/roleStarUpTemplateList'
import { heroStars } from './growth/heroes'
import { table } from './sample'

export default table(RoleStarUpTemplateInfo, heroStars)
