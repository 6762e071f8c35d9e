import { promotionPoster } from '../paint/activities'
import { zodiacWheel } from '../paint/nightSky'
import { photo } from '../paint/photos'
import { raceBanner } from '../paint/races'
import { poster } from '../paint/shops'
import { picture } from '../paint/svg'
import { HUES, type Shades } from '../paint/theme'
import { landBanner } from '../paint/welfare'
import { letters } from '../paint/words'
import { raceBanners } from './banners.table'
import { bondPictures } from './bonds'
import { elfPictures } from './elves'
import type { Pictures } from './outPic'

const privilegeCard = (title: string, hue: Shades, figure: () => string) =>
  poster(630, 366, hue, () => figure() + letters(title, 30 + title.length * 30, 68, 58, 'gold'))

/** Pictures in `resources/ui/outPic/` that may show somebody: they are painted again when a portrait changes. */
export const people: Pictures = {
  ...bondPictures,
  ...elfPictures,
  // Who speaks in the guide, down to the waist
  'xinshouyindaotouxiang/101.png': () => picture(440, 240, () => photo(20101, 'full', 46, -14, 347, 310)),
  'xinshouyindaotouxiang/1.png': () => picture(440, 240, () => photo(3001, 'full', 46, -14, 347, 310)),
  'xinshouyindaotouxiang/2.png': () => picture(440, 240, () => photo(3002, 'full', 46, -14, 347, 310)),
  'xinshouyindaotouxiang/157.png': () => picture(440, 240, () => photo(20157, 'full', 46, -14, 347, 310)),
  'outlineMon.png': () => picture(74, 62, () => photo(21001, 'icon', 4, 0, 66, 62)),
  'cat.png': () => picture(260, 220, () => photo(5101, 'full', -55, -68, 370, 290)),
  'leaderCopyShopBg.png': () => picture(320, 260, () => photo(20143, 'full', 0, 0, 320, 260)),
  // The perpetual, month and week cards
  'ZSTQitemBg0.png': () => privilegeCard('永久卡', HUES.purple, () => photo(20132, 'full', 350, 10, 300, 290)),
  'ZSTQitemBg1.png': () => privilegeCard('月卡', HUES.blue, () => photo(20137, 'full', 350, 10, 300, 290)),
  'ZSTQitemBg2.png': () => privilegeCard('周卡', HUES.green, () => photo(20127, 'full', 350, 10, 300, 290)),
  'jthldt.jpg': () => landBanner('积天豪礼', 'snow', 3, () => photo(20153, 'full', 372, -2, 390, 340)),
  // Promotions
  'starPatternActivityBg.jpg': () => promotionPoster('星辰秘宝', 'night', () => zodiacWheel(340, 400, 185)),
  'shenbingliqiactivityBg.jpg': () => promotionPoster('神兵利器', 'ruby', () => photo(20164, 'full', 110, 156, 460, 410)),
  'activity/bg1400.jpg': () => promotionPoster('坐骑盛典', 'leaf'),
  'activity/bg1410.jpg': () => promotionPoster('羽翼盛典', 'sky'),
  'activity/bg1420.jpg': () => promotionPoster('精灵盛典', 'violet'),
  ...Object.fromEntries(raceBanners.map(([name, ...parts]) => [name, () => raceBanner(...parts)])),
}
