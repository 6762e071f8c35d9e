import { RobCatFoodTemplateInfo } from '../../src/features/social/catHouse/robCatFoodTemplateList'
import { table } from './sample'
import { catFoods } from './social/clubs'

export default table(RobCatFoodTemplateInfo, catFoods)
