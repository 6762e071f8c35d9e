import { RoleShapeShopTemplateInfo } from '../../src/features/growth/outfit/roleShapeShopTemplateList'
import { table } from './sample'
import { outfitOffers } from './shops/outfits'

export default table(RoleShapeShopTemplateInfo, outfitOffers)
