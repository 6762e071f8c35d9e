import type { LandName } from '../paint/landscapes'
import { chest } from '../paint/objects'
import { photo } from '../paint/photos'

/** Who or what stands on the right of a banner of 720 x 300. */
type Front = () => string

/** Pictures above the pages of activities, by name: title, land, who is there. */
export const banners: readonly [name: string, title: string, land: LandName, front: Front][] = [
  // weeks of gifts
  ['xuyuanlibaoshangtu.jpg',     '许愿礼包', 'dusk',   () => photo(20146, 'full', 400, 12, 310, 288)],
  ['xuyuanlibaoshangtuaaa.jpg',  '星纹礼包', 'night',  () => photo(20136, 'full', 400, 12, 310, 288)],
  ['hudonglibaoshangtu.jpg',     '互动礼包', 'spring', () => photo(20145, 'full', 400, 12, 310, 288)],
  ['temailibaoshangtu.jpg',      '材料特卖', 'autumn', () => photo(20112, 'full', 400, 12, 310, 288)],
  ['TYLBshangtu.jpg',            '天域礼包', 'dusk',   () => photo(20124, 'full', 400, 12, 310, 288)],
  ['ZYLBshangtu.jpg',            '庄园礼包', 'spring', () => photo(20144, 'full', 400, 12, 310, 288)],
  ['shenqilibaoshangtu.png',     '神器礼包', 'lava',   () => photo(20133, 'full', 400, 12, 310, 288)],
  // weeks of targets
  ['manghedabiaoshangtu.jpg',    '盲盒达标', 'autumn', () => chest(470, 70, 210, { open: true })],
  ['xuyuandabiaoshangtu.jpg',    '许愿达标', 'dusk',   () => photo(20141, 'full', 400, 12, 310, 288)],
  ['hudongdabiaoshangtu.jpg',    '互动达标', 'spring', () => photo(20165, 'full', 400, 12, 310, 288)],
  ['XWXJDBshangtu.jpg',          '星级达标', 'night',  () => photo(20137, 'full', 400, 12, 310, 288)],
  ['CJDBshangtu.jpg',            '召唤达标', 'dusk',   () => photo(20131, 'full', 400, 12, 310, 288)],
  ['XJDBshangtu.jpg',            '神器达标', 'lava',   () => photo(20127, 'full', 400, 12, 310, 288)],
  ['SQZDDBshangtu.jpg',          '孵蛋达标', 'spring', () => photo(20156, 'full', 400, 12, 310, 288)],
  ['ZBDBshangtu.jpg',            '争霸达标', 'dusk',   () => photo(20116, 'full', 400, 12, 310, 288)],
  ['ZYDBshangtu.jpg',            '庄园达标', 'autumn', () => photo(20135, 'full', 400, 12, 310, 288)],
  ['jthldt.jpg',                 '积天豪礼', 'snow',   () => photo(20125, 'full', 400, 12, 310, 288)],
  // races
  ['baoshichongbang.jpg',        '宝石冲榜', 'night',  () => photo(20163, 'full', 400, 12, 310, 288)],
  ['tujianchongbang.jpg',        '图鉴冲榜', 'spring', () => photo(20134, 'full', 400, 12, 310, 288)],
  ['michengchongbang.jpg',       '迷宫冲榜', 'night',  () => photo(20162, 'full', 400, 12, 310, 288)],
  ['zuoqichongbang.jpg',         '坐骑冲榜', 'autumn', () => photo(7104, 'full', 400, 12, 310, 288)],
  ['chibangchongbang.jpg',       '羽翼冲榜', 'snow',   () => photo(8101, 'full', 400, 12, 310, 288)],
  ['jinglingchongbang.jpg',      '精灵冲榜', 'dusk',   () => photo(9106, 'full', 400, 12, 310, 288)],
  // passes
  ['dichengbaodianBANNER.png',   '地城宝典', 'night',  () => photo(20164, 'full', 400, 12, 310, 288)],
  ['shikongbaodianBANNER.png',   '时空宝典', 'dusk',   () => photo(20132, 'full', 400, 12, 310, 288)],
  ['zhengtubaodianBANNER.png',   '征途宝典', 'autumn', () => photo(20121, 'full', 400, 12, 310, 288)],
  // draws and targets of mounts, wings and elves
  ['activity/top1403.jpg',       '坐骑礼包', 'autumn', () => photo(7103, 'full', 400, 12, 310, 288)],
  ['activity/top1404.jpg',       '坐骑任务', 'spring', () => photo(7102, 'full', 400, 12, 310, 288)],
  ['activity/top1405.jpg',       '寻宝达标', 'snow',   () => photo(7105, 'full', 400, 12, 310, 288)],
  ['activity/top1413.jpg',       '羽翼礼包', 'dusk',   () => photo(8103, 'full', 400, 12, 310, 288)],
  ['activity/top1414.jpg',       '羽翼任务', 'spring', () => photo(8102, 'full', 400, 12, 310, 288)],
  ['activity/top1415.jpg',       '寻宝达标', 'lava',   () => photo(8104, 'full', 400, 12, 310, 288)],
  ['activity/top1423.jpg',       '精灵礼包', 'spring', () => photo(9108, 'full', 400, 12, 310, 288)],
  ['activity/top1424.jpg',       '精灵任务', 'snow',   () => photo(9105, 'full', 400, 12, 310, 288)],
  ['activity/top1425.jpg',       '寻宝达标', 'night',  () => photo(9107, 'full', 400, 12, 310, 288)],
]
