import { ItemCategory, ItemId, PayType } from './itemId.table'

const headIconRange = [
  [1101001, 1102001],
  [1302001, 1303000],
] as const
const headKuangRange = [[1303001, 1304000]] as const

/** Item ids of heads, heroes' heads first, and of head frames; both ends belong to a range. */
export const headRanges = { headIconRange, headKuangRange }

const within = (ranges: readonly (readonly [number, number])[], id: number) => ranges.some(([from, to]) => id >= from && id <= to)

const moneyItems: Readonly<Record<number, number>> = {
  [PayType.Gold]: ItemId.MONEY_ITEMID_GOLD,
  [PayType.Copper]: ItemId.MONEY_ITEMID_COOPER,
  [PayType.StageStone]: ItemId.STAGE_STONE_TEMPLATE_ID,
  [PayType.TenTemples]: ItemId.MONEY_ITEMID_TEMTEMPLES,
  [PayType.PVP]: ItemId.MONEY_ITEMID_PVP,
  [PayType.Club]: ItemId.MONEY_ITEMID_CLUB,
  [PayType.Valor]: ItemId.MONEY_ITEMID_VALOR,
  [PayType.XinWen]: ItemId.MONEY_ITEMPLATE_XINWEN,
  [PayType.Farm]: ItemId.FARM_COIN_ID,
  [PayType.Balance]: ItemId.MONEY_ITEMID_BALANCE,
  [PayType.PointsCoin]: ItemId.MONEY_ITEMID_POINTSCOIN,
  [PayType.EquipStone]: ItemId.EQUIP_STONE,
  [PayType.AdvanceTicket]: ItemId.ADVANCE_PRISON_TICKET,
}

/** Money items that do not lead back to a pay type. */
const ONE_WAY: readonly number[] = [PayType.Balance, PayType.AdvanceTicket]
const payTypes = new Map(
  Object.entries(moneyItems)
    .map(([type, item]) => [item, Number(type)] as const)
    .filter(([, type]) => !ONE_WAY.includes(type)),
)

const buyable: readonly number[] = [ItemId.STAGE_STONE_TEMPLATE_ID, ItemId.EQUIP_STONE, ItemId.MONEY_ITEMID_COOPER]
const mineTools: readonly number[] = [ItemId.LIAN_DAO_ID, ItemId.CLEAR_CRASS_CAR, ItemId.CLEAR_CRASS_DRUG]

type Test = (categoryId: number) => boolean
const is =
  (code: number): Test =>
  id =>
    id === code
const from =
  (first: number, last: number): Test =>
  id =>
    id >= first && id <= last
const any =
  (...tests: Test[]): Test =>
  id =>
    tests.some(test => test(id))

const isMountEquip = from(51, 54)
const isWingEquip = from(61, 64)
const isLeaderEquip = from(71, 76)
const isBlindBox = is(500)

/** Pay types, special items, and the tests of item categories. */
export const ItemStateType = {
  PayType,
  ...ItemId,
  ...ItemCategory,
  /** The largest count that a purchase dialog offers. */
  MAX_BUYCOUNT: 9999,

  getItemIdByMoneyType: (payType: number): number | null => moneyItems[payType] ?? null,
  /** 0 for what is no money. */
  getMoenyTypeByItemTempId: (itemId: number): number => payTypes.get(itemId) ?? 0,
  /** Whether the buy panel opens, instead of the list of ways to get the item. */
  isShowBuyGetPanel: (itemId: number): boolean => buyable.includes(itemId),
  isHeadItem: (itemId: number): boolean => within(headIconRange, itemId) || within(headKuangRange, itemId),
  isHeroItem: (itemId: number): boolean => within(headIconRange.slice(0, 1), itemId),
  isMine: (itemId: number): boolean => mineTools.includes(itemId),

  isRing: is(11),
  isArtifact: is(21),
  isStarPattern: is(22),
  isGem: from(31, 34),
  isRoleFashion: is(ItemCategory.ROLE_FASHION),
  isRoleWing: is(ItemCategory.ROLE_WING),
  isRoleBullet: is(ItemCategory.ROLE_BULLET),
  isRoleMount: is(ItemCategory.ROLE_MOUNT),
  isRoleShape: from(ItemCategory.ROLE_FASHION, ItemCategory.ROLE_MOUNT),
  isJingling: is(ItemCategory.JINGLING),
  isMountEquip,
  isWingEquip,
  isLeaderEquip,
  isWardrobeEquip: any(isMountEquip, isWingEquip, isLeaderEquip),
  isElfEquipSoul: from(81, 84),
  isCollection: is(91),
  isHeroFashion: is(ItemCategory.HERO_FASHION),
  isHeroFragment: is(ItemCategory.HERO_FRAGMENT),
  isMerge: is(309),
  isMountStageItem: is(310),
  isWingStageItem: is(311),
  isMountDan: is(312),
  isWingDan: is(313),
  isMountWingDan: from(312, 313),
  isTitleUpLv: is(314),
  isLeaderCopyDrug: is(317),
  isGateSkip: is(318),
  isChenghaoJiHuo: is(320),
  IsMangBox: isBlindBox,
  isBlindBox,
  IsRandomBox: is(ItemCategory.RANDOM_BOX),
  IsChoicePieces: is(ItemCategory.CHIOCE_PIECES),
  IsChoiceBox: is(ItemCategory.CHIOCE_BOX),
  IsRechargeCard: is(ItemCategory.RECHARGE_CARD),
}
