import { PrivilegeCardTemplateInfo } from '#features/activities/welfare/privilegeCardTemplateList'
import { RoleShapeShopTemplateInfo } from '#features/growth/outfit/roleShapeShopTemplateList'
import { PayGiftTemplateInfo } from '#features/payments/pack/payGiftTemplateList'
import { RechargeTemplateInfo } from '#features/payments/recharge/rechargeTemplateList'
import { MadeGiftTemplateInfo } from '#features/shops/offers/madeGiftTemplateList'
import { TimeLimitGiftTemplateInfo } from '#features/shops/offers/timeLimitGiftTemplateList'
import { XinshouTehuiTemplateInfo } from '#features/shops/offers/xinshouTehuiTemplateList'
import { ShopTemplateInfo } from '#features/shops/shop/shopTemplateList'
import { PrivilegeTemplateInfo } from '#features/shops/vip/privilegeTemplateList'
import { VipTemplateInfo } from '#features/shops/vip/vipTemplateList'
import { collected, type SampleTables, table } from '../sample'
import customTenDraw from './customTenDraw.table'
import foods from './foods.table'
import { shopGoods } from './goods'
import { outfitOffers } from './outfits'
import { limitedOffers, madePacks, newbieDeals, payPacks } from './packs'
import { cards, privileges, vipLevels } from './privileges'
import { allProducts } from './products'
import rechargeDayAwards from './rechargeDayAwards.table'
import scores from './scores.table'
import shopConditions from './shopConditions.table'

export default {
  customTenDrawTemplateList: customTenDraw,
  gourmetSupplyTemplateList: foods,
  madeGiftTemplateList: table(MadeGiftTemplateInfo, madePacks),
  payGiftTemplateList: table(PayGiftTemplateInfo, payPacks),
  privilegeCardTemplateList: table(PrivilegeCardTemplateInfo, cards),
  privilegeTemplateList: table(PrivilegeTemplateInfo, privileges),
  rechargeActivityAwardTemplateList: rechargeDayAwards,
  rechargeTemplateList: collected(RechargeTemplateInfo, allProducts),
  roleShapeShopTemplateList: table(RoleShapeShopTemplateInfo, outfitOffers),
  scoreTemplateList: scores,
  shopConditionTemplateList: shopConditions,
  shopTemplateList: table(ShopTemplateInfo, shopGoods),
  timeLimitGiftTemplatelist: table(TimeLimitGiftTemplateInfo, limitedOffers),
  vipTemplateList: table(VipTemplateInfo, vipLevels),
  xinshouTehuiTemplateList: table(XinshouTehuiTemplateInfo, newbieDeals),
} satisfies SampleTables
