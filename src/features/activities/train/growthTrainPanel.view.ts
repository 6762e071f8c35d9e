import { inWords } from '#content/tables/numerals'
import { FIRST_DAYS } from '#content/tables/rules'
import {
  activityRow, bar, box, btn, chest, foot, fullHeight, group, img, letters, list, listGround, locomotive, meadowScene, medal,
  money, photo, picture, pictureButton, rails, series, strip, trainCar, txt, view,
} from '#view'

const scene = picture(720, 440, () =>
  meadowScene('spring', 11, 720, 440, 215) + rails(720, 274) +
    group('translate(372 96) scale(.82)', locomotive(0, 0)) + photo(20158, 'full', 526, 74, 236, 210) +
    letters('成长列车', 196, 166, 80, 'gold') + rails(720, 420))

const CARS = ['ruby', 'fire', 'gold', 'leaf', 'teal', 'sky', 'violet'] as const
const WEEK = inWords(FIRST_DAYS)
const DAYS = '一二三四五六七'
/** Where each box stands on the bar. */
const STOPS = [74, 196, 314, 425, 540]

const tabItem = btn('', 168, 68,
  img('btn', 'btn_wood', 168, 68),
  img('selected', 'btn_yellow', 168, 68),
  txt('label', '', 'heading', 156).font({ size: 25 }).at(6, 14),
  img('gou', 'icon_gou', 36, 32).at(0, 0),
  img('dot', 'icon_tishi', 28, 28).at(140, 0))

export default view('growthTrainPanel',
  fullHeight(box('', 720, 1280,
    img('scene', scene),
    money('copperPos').at(20, 14),
    money('goldPos').at(204, 14),
    txt('', `${WEEK}天${WEEK}站，站站有好礼！`, 'heading').font({ size: 25 }).at(40, 200),
    series(1, 7, day =>
      btn(`day${day}`, 96, 140,
        img('btn', 'toumingtuceng', 96, 140),
        img('light', 'glow', 170, 170).at(-37, -30),
        img('icon', 'toumingtuceng', 78, 76).at(9, 0),
        img('car', trainCar(CARS[day - 1])).as(`car${day}`).top(56),
        img('selected', 'jindutiaoxuanzhong', 104, 146).at(-4, -4),
        txt('nameLabel', `第${DAYS[day - 1]}天`, 'num', 84).font({ size: 21 }).at(6, 76),
        img('lock', 'YXJNzhezhaoWJS', 30, 34).at(62, 26),
        img('gou', 'icon_gou', 48, 44).at(24, 14),
        img('dot', 'icon_tishi', 28, 28).at(72, 54),
      ).at(9 + (day - 1) * 101, 286)),
    img('bg', listGround('sky'), 720, 760).top(440),
    img('', 'plate_plain', 696, 128).at(12, 448),
    img('coin', medal('steam-locomotive', 'gold', 'ruby', 68)).at(36, 458),
    txt('expLabel', '', 'gold', 104).font({ size: 22 }).at(18, 532),
    img('', 'bar', 548, 22).at(118, 524),
    bar('boxBar', 'fill_yellow', 540, 14).at(122, 527),
    series(1, 5, i => [
      btn(`box${i}`, 80, 76,
        img('btn', picture(80, 76, () => chest(2, 0, 76))).as('boxClosed'),
        img('open', picture(80, 76, () => chest(2, 0, 76, { open: true }))).as('boxOpen'),
      ).at(82 + STOPS[i - 1], 456),
      txt(`boxLabel${i}`, '', 'num', 70).font({ size: 20 }).at(87 + STOPS[i - 1], 544),
    ]),
    strip('tabList', 696, 68).cells({ gap: [6, 0] }).at(15, 586),
    list('listView', 691, 494).cells({ gap: [0, 10] }).at(14, 664),
    foot(
      img('', 'foot', 720, 274).top(0),
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
      txt('', '任务次数从当天算起，积分可开启宝箱', 'num', 520, 'right').font({ size: 24 }).at(170, 50)))),
  { rows: { item: activityRow('paper'), tabItem } })
