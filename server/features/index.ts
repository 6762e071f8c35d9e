import type { Feature } from '../game/feature'
import { activities } from './activities/activities'
import { gatePass } from './activities/gatePass'
import { passes } from './activities/passes'
import { rechargeDays } from './activities/rechargeDays'
import { welfare } from './activities/welfare'
import { commonCopy } from './dungeons/commonCopy'
import { gemCopy } from './dungeons/gemCopy'
import { leaderCopy } from './dungeons/leaderCopy'
import { materialCopy } from './dungeons/materialCopy'
import { secretRealm } from './dungeons/secretRealm'
import { tower } from './dungeons/tower'
import { bosses } from './expeditions/bosses'
import { clubBoss } from './expeditions/clubBoss'
import { mine } from './expeditions/mine'
import { mineGift } from './expeditions/mineGift'
import { research } from './expeditions/research'
import { sailing } from './expeditions/sailing'
import { replays } from './fights/replays'
import { artifacts } from './gear/artifacts'
import { bag } from './gear/bag'
import { equipment } from './gear/equipment'
import { gems } from './gear/gems'
import { items } from './gear/items'
import { rings } from './gear/rings'
import { starPatterns } from './gear/starPatterns'
import { bonds } from './growth/bonds'
import { collection } from './growth/collection'
import { fetters } from './growth/fetters'
import { looks } from './growth/looks'
import { talents } from './growth/talents'
import { titles } from './growth/titles'
import { awakening } from './heroes/awakening'
import { handBook } from './heroes/handBook'
import { heroes } from './heroes/heroes'
import { lineUps } from './heroes/lineUps'
import { skins } from './heroes/skins'
import { absence } from './home/absence'
import { adverts } from './home/adverts'
import { gates } from './home/gates'
import { idle } from './home/idle'
import { news } from './home/news'
import { openings } from './home/openings'
import { preview } from './home/preview'
import { arena } from './ladders/arena'
import { emperor } from './ladders/emperor'
import { farms } from './ladders/farms'
import { islandWar } from './ladders/islandWar'
import { valor } from './ladders/valor'
import { elves } from './leader/elves'
import { wardrobe } from './leader/wardrobe'
import { account } from './profile/account'
import { missions } from './profile/missions'
import { ownProfile } from './profile/ownProfile'
import { playerFeature } from './profile/player'
import { profiles } from './profile/profiles'
import { start } from './profile/start'
import { ads } from './shops/ads'
import { cards } from './shops/cards'
import { customPacks } from './shops/customPacks'
import { dailySales } from './shops/dailySales'
import { draws } from './shops/draws'
import { food } from './shops/food'
import { limitedOffers } from './shops/limitedOffers'
import { newbiePacks } from './shops/newbiePacks'
import { onlineAwards } from './shops/onlineAwards'
import { outfitSale } from './shops/outfitSale'
import { packFeature } from './shops/packs'
import { payments } from './shops/payments'
import { shops } from './shops/shops'
import { twins } from './shops/twins'
import { catHouse } from './social/catHouse'
import { catRaid } from './social/catRaid'
import { chat } from './social/chat'
import { clubLeading } from './social/club/leading'
import { clubFeature } from './social/club/membership'
import { clubSkills } from './social/club/skills'
import { friendFeature } from './social/friends'
import { mail } from './social/mail'
import { neighbourActs } from './social/neighbourActs'
import { ranks } from './social/ranks'

/** In each step of the log-in, features send in this order. The names are used in saved players. */
export const features: Record<string, Feature> = {
  account,
  playerFeature,
  ownProfile,
  payments,
  bag,
  items,
  heroes,
  skins,
  bonds,
  fetters,
  talents,
  elves,
  lineUps,
  awakening,
  equipment,
  artifacts,
  gems,
  rings,
  starPatterns,
  handBook,
  wardrobe,
  looks,
  titles,
  collection,
  gates,
  idle,
  absence,
  adverts,
  preview,
  news,
  replays,
  tower,
  secretRealm,
  materialCopy,
  commonCopy,
  leaderCopy,
  gemCopy,
  bosses,
  clubBoss,
  sailing,
  arena,
  valor,
  openings,
  emperor,
  islandWar,
  farms,
  research,
  mine,
  mineGift,
  missions,
  profiles,
  ranks,
  clubFeature,
  clubLeading,
  clubSkills,
  friendFeature,
  chat,
  mail,
  catHouse,
  catRaid,
  neighbourActs,
  shops,
  food,
  ads,
  cards,
  draws,
  activities,
  passes,
  welfare,
  rechargeDays,
  packFeature,
  twins,
  dailySales,
  onlineAwards,
  newbiePacks,
  customPacks,
  limitedOffers,
  outfitSale,
  gatePass,
  start,
}
