import type { Feature } from '../game/feature'
import { account } from './account'
import { activities } from './activities'
import { ads } from './ads'
import { arena } from './arena'
import { artifacts } from './artifacts'
import { awakening } from './awakening'
import { bag } from './bag'
import { bonds } from './bonds'
import { cards } from './cards'
import { chat } from './chat'
import { clubFeature } from './clubs'
import { collection } from './collection'
import { commonCopy } from './commonCopy'
import { draws } from './draws'
import { elves } from './elves'
import { equipment } from './equipment'
import { farms } from './farms'
import { fetters } from './fetters'
import { food } from './food'
import { friendFeature } from './friends'
import { gatePass } from './gatePass'
import { gates } from './gates'
import { gems } from './gems'
import { handBook } from './handBook'
import { heroes } from './heroes'
import { idle } from './idle'
import { islandWar } from './islandWar'
import { items } from './items'
import { leaderCopy } from './leaderCopy'
import { lineUps } from './lineUps'
import { looks } from './looks'
import { materialCopy } from './materialCopy'
import { mine } from './mine'
import { mineGift } from './mineGift'
import { missions } from './missions'
import { offers } from './offers'
import { ownProfile } from './ownProfile'
import { packFeature } from './packs'
import { passes } from './passes'
import { payments } from './payments'
import { playerFeature } from './player'
import { preview } from './preview'
import { profiles } from './profiles'
import { ranks } from './ranks'
import { rechargeDays } from './rechargeDays'
import { research } from './research'
import { rings } from './rings'
import { sailing } from './sailing'
import { secretRealm } from './secretRealm'
import { shops } from './shops'
import { skins } from './skins'
import { starPatterns } from './starPatterns'
import { start } from './start'
import { talents } from './talents'
import { titles } from './titles'
import { tower } from './tower'
import { wardrobe } from './wardrobe'
import { welfare } from './welfare'

/** Within a step of the log-in burst, features send in this order. */
export const features: Feature[] = [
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
  preview,
  tower,
  secretRealm,
  materialCopy,
  commonCopy,
  leaderCopy,
  sailing,
  arena,
  islandWar,
  farms,
  research,
  mine,
  mineGift,
  missions,
  profiles,
  ranks,
  clubFeature,
  friendFeature,
  chat,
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
  offers,
  gatePass,
  start,
]
