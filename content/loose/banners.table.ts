import type { PassLook } from '../paint/passes'
import { photo } from '../paint/photos'
import type { RacePlace } from '../paint/races'
import type { Material } from '../paint/theme'

/** Who or what stands on the right of a banner of 720 x 300. */
type Front = () => string

/** Pictures above the pages of the races, by name: title, place, who is there. */
export const raceBanners: readonly [name: string, title: string, place: RacePlace, front: Front][] = [
  ['manghechongbang.jpg',        '盲盒冲榜', 'boxes',  () => photo(20122, 'full', 400, 12, 310, 288)],
  ['xuyuanchongbang.jpg',        '许愿冲榜', 'wishes', () => photo(20146, 'full', 400, 12, 310, 288)],
  ['baoshichongbang.jpg',        '宝石冲榜', 'gems',   () => photo(20163, 'full', 400, 12, 310, 288)],
  ['tujianchongbang.jpg',        '图鉴冲榜', 'books',  () => photo(20134, 'full', 400, 12, 310, 288)],
  ['michengchongbang.jpg',       '迷宫冲榜', 'maze',   () => photo(20162, 'full', 400, 12, 310, 288)],
  ['zuoqichongbang.jpg',         '坐骑冲榜', 'mounts', () => photo(7104, 'full', 400, 12, 310, 288)],
  ['chibangchongbang.jpg',       '羽翼冲榜', 'wings',  () => photo(8101, 'full', 400, 12, 310, 288)],
  ['jinglingchongbang.jpg',      '精灵冲榜', 'elves',  () => photo(9106, 'full', 400, 12, 310, 288)],
]

/** The passes: the page's head below `resources/ui/`, and the poster in `outPic`. The last two are windows of their own. */
export const passPictures: readonly (PassLook & { head: string; poster: string; isWindow?: true })[] = [
  { title: '决斗宝典', colour: 'ruby', emblem: 'crossed-swords', figure: () => photo(20126, 'full', 0, 0, 390, 348),
    head: 'progressRewardsPanel/progressRewardsPanel-juedoubaodianditu', poster: 'juedoubaodianwenzi' },
  { title: '首领宝典', colour: 'night', emblem: 'dragon-head', figure: () => photo(20114, 'full', 0, 0, 390, 348),
    head: 'progressRewardsPanel/progressRewardsPanel-shoulingbaodianditu', poster: 'shoulingbaodianwenzi' },
  { title: '冒险宝典', colour: 'leaf', emblem: 'ribbon-medal', figure: () => photo(20153, 'full', 0, 8, 390, 340),
    head: 'progressRewardsPanel/progressRewardsPanel-maoxiantopbg', poster: 'maoxianbaodianwenzi' },
  { title: '迷宫宝典', colour: 'violet', emblem: 'dungeon-gate', figure: () => photo(20168, 'full', 0, 0, 390, 348),
    head: 'outPic/dichengbaodianBANNER', poster: 'dichengbaodianwenzi' },
  { title: '时空宝典', colour: 'teal', emblem: 'portal', figure: () => photo(20139, 'full', 0, 0, 390, 348),
    head: 'outPic/shikongbaodianBANNER', poster: 'shikongbaodianwenzi' },
  { title: '征途宝典', colour: 'copper', emblem: 'compass', figure: () => photo(20129, 'full', 0, 0, 390, 348),
    head: 'outPic/zhengtubaodianBANNER', poster: 'zhengtubaodianwenzi' },
  { title: '觉醒宝典', colour: 'pink', emblem: 'sunbeams', figure: () => photo(20152, 'full', 0, 0, 390, 348),
    head: 'outPic/juxingbaodianditu', poster: 'juexingbaodianxiaoditu' },
  { title: '争霸宝典', colour: 'sky', emblem: 'floating-crystal', figure: () => photo(20148, 'full', 0, 0, 390, 348),
    head: 'outPic/tianyubaodianditu', poster: 'tianyubaodianxiaoditu' },
  { title: '庄园宝典', colour: 'wood', emblem: 'wheat', figure: () => photo(20159, 'full', 0, 0, 390, 348),
    head: 'outPic/zhuangyuanbaodianditu', poster: 'zhuangyuanbaodianwenzi' },
  { title: '绝世宝典', colour: 'fire', emblem: 'crown', figure: () => photo(20149, 'full', 0, 0, 390, 348),
    head: 'outPic/jsbdpanelJSBDdaditu', poster: 'jueshibaodianxiaoditu', isWindow: true },
  { title: '花园宝典', colour: 'leaf', emblem: 'flower-pot', figure: () => photo(20147, 'full', 0, 0, 390, 348),
    head: 'outPic/HYBDBGditu', poster: 'HYBDdadituxiao01', isWindow: true },
]

/** Heads of the gift, target and task pages, by address below `resources/ui/`; see `activityBanner`. */
export const activityBanners: readonly [address: string, title: string, colour: Material, emblem: string, figure: Front][] = [
  // weeks of gifts
  ['outPic/xuyuanlibaoshangtu.jpg',     '许愿礼包', 'pink',   'fairy-wand',          () => photo(20146, 'full', 372, -10, 390, 348)],
  ['weekBlindBoxGiftPanel/weekBlindBoxGiftPanel-manghelibaoshangtu.png', '盲盒礼包', 'violet', 'present',             () => photo(20122, 'full', 372, -10, 390, 348)],
  ['outPic/hudonglibaoshangtu.jpg',     '互动礼包', 'teal',   'wool',                () => photo(20144, 'full', 372, -10, 390, 348)],
  ['outPic/temailibaoshangtu.jpg',      '材料特卖', 'fire',   'swap-bag',            () => photo(20112, 'full', 372, -10, 390, 348)],
  // weeks and months of targets
  ['outPic/xuyuandabiaoshangtu.jpg',    '许愿达标', 'sky',    'falling-star',        () => photo(20141, 'full', 372, -10, 390, 348)],
  ['outPic/manghedabiaoshangtu.jpg',    '盲盒达标', 'gold',   'open-treasure-chest', () => photo(20134, 'full', 372, -10, 390, 348)],
  ['outPic/hudongdabiaoshangtu.jpg',    '互动达标', 'leaf',   'paw-print',           () => photo(20165, 'full', 372, -10, 390, 348)],
  ['weekBlindBoxGiftPanel/monthTargetPanel-bg1.png', '孵蛋达标', 'copper', 'cosmic-egg',          () => photo(20125, 'full', 372, -10, 390, 348)],
  ['weekBlindBoxGiftPanel/monthTargetPanel-bg2.png', '决斗达标', 'ruby',   'crossed-swords',      () => photo(20121, 'full', 372, -10, 390, 348)],
  // star patterns and artifacts
  ['outPic/xuyuanlibaoshangtuaaa.jpg',  '星纹礼包', 'violet', 'star-swirl',          () => photo(20136, 'full', 372, -10, 390, 348)],
  ['outPic/starPatternTaskTop.jpg',     '星纹任务', 'teal',   'scroll-unfurled',     () => photo(20132, 'full', 372, -2, 390, 340)],
  ['outPic/XWXJDBshangtu.jpg',          '星级达标', 'night',  'stars-stack',         () => photo(20137, 'full', 372, -10, 390, 348)],
  ['outPic/CJDBshangtu.jpg',            '召唤达标', 'pink',   'falling-star',        () => photo(20131, 'full', 372, -2, 390, 340)],
  ['outPic/shenqilibaoshangtu.png',     '神器礼包', 'ruby',   'relic-blade',         () => photo(20133, 'full', 372, -10, 390, 348)],
  ['outPic/shengqirenwuditu.jpg',       '神器任务', 'copper', 'scroll-unfurled',     () => photo(20162, 'full', 372, -10, 390, 348)],
  ['outPic/XJDBshangtu.jpg',            '神器达标', 'fire',   'winged-sword',        () => photo(20127, 'full', 372, -10, 390, 348)],
  ['outPic/SQZDDBshangtu.jpg',          '金蛋达标', 'gold',   'egg-clutch',          () => photo(20156, 'full', 372, -10, 390, 348)],
  // wars
  ['outPic/TYLBshangtu.jpg',            '争霸礼包', 'sky',    'floating-crystal',    () => photo(20124, 'full', 372, -10, 390, 348)],
  ['outPic/ZBDBshangtu.jpg',            '争霸达标', 'teal',   'laurels-trophy',      () => photo(20116, 'full', 372, -10, 390, 348)],
  ['outPic/ZYLBshangtu.jpg',            '庄园礼包', 'leaf',   'wheat',               () => photo(20143, 'full', 372, -10, 390, 348)],
  ['outPic/ZYDBshangtu.jpg',            '庄园达标', 'wood',   'windmill',            () => photo(20135, 'full', 372, -10, 390, 348)],
  // mounts, wings and elves
  ['outPic/activity/top1403.jpg',       '坐骑礼包', 'fire',   'present',             () => photo(7103, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1404.jpg',       '坐骑任务', 'leaf',   'horseshoe',           () => photo(7102, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1405.jpg',       '寻宝达标', 'gold',   'treasure-map',        () => photo(7105, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1413.jpg',       '羽翼礼包', 'pink',   'present',             () => photo(8103, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1414.jpg',       '羽翼任务', 'sky',    'feather',             () => photo(8102, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1415.jpg',       '寻宝达标', 'night',  'treasure-map',        () => photo(8104, 'full', 400, 30, 320, 296)],
  ['outPic/activity/top1423.jpg',       '精灵礼包', 'violet', 'present',             () => photo(9108, 'full', 336, -10, 464, 430)],
  ['outPic/activity/top1424.jpg',       '精灵任务', 'teal',   'fairy',               () => photo(9105, 'full', 336, -10, 464, 430)],
  ['outPic/activity/top1425.jpg',       '寻宝达标', 'copper', 'treasure-map',        () => photo(9107, 'full', 336, -10, 464, 430)],
  // single pages; the last two have their figure in their view, and a button in place of the emblems
  ['outPic/gemGiftTop.jpg',             '宝石礼包', 'teal',   'cut-diamond',         () => photo(20163, 'full', 372, -10, 390, 348)],
  ['outPic/witchExpressTop.jpg',        '魔女快递', 'violet', '',                    () => ''],
  ['outPic/mountGiftTop.jpg',           '', 'fire',   '',                    () => ''],
]
