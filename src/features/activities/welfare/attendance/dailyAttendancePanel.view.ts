import {
  bar, box, holder, img, infoButton, landBackdrop, letters, linear, list, object, photo, picture, rect, series, slogan, stroke,
  txt, view,
} from '#view'

const onceMore = picture(103, 34, () =>
  rect(1, 2, 101, 30, 10, linear('#ff8a5a #d8301c'), stroke('#5a0c10', 2)) + letters('再领一次', 51, 25, 21, 'cream'))

const gridItem = box('', 103, 101,
  holder('gridPos', 102),
  img('', 'level_plate', 36, 26).at(3, 3),
  txt('dayLabel', '', 'num', 36).font({ size: 18, ow: 2 }).at(3, 3),
  txt('countLabel', '', 'num', 92, 'right').font({ size: 20 }).at(4, 70),
  img('shade', 'plate_plain', 102, 102),
  img('gou', 'icon_gou', 62, 54).mid(),
  img('zailingyici', onceMore).top(34),
  img('redPoint', 'icon_tishi', 26, 26).right(-8).top(-8))

const front = () => object('calendar', 'paper', 330, 180, 104, { rotate: -12 }) + photo(20158, 'full', 382, -10, 356, 326)

/** The bar spans the month, and a milestone ends each week. */
const [BAR_LEFT, WEEK] = [150, 122]

export default view('dailyAttendancePanel',
  box('', 720, 1280,
    img('bg', landBackdrop('每日签到', 'spring', 21, front)).top(-160),
    slogan('当天充值，再领一次！'),
    infoButton('tipBtn').at(34, 228),
    img('', 'card_green', 703, 156).at(8, 292),
    txt('', '本轮已签', 'name', 120).font({ size: 23 }).at(22, 324),
    txt('progressLabel', '', 'gold', 120).font({ size: 32 }).at(22, 360),
    img('', 'bar', 4 * WEEK + 8, 26).at(BAR_LEFT - 4, 340),
    bar('bar', 'fill_green', 4 * WEEK, 18).at(BAR_LEFT, 343),
    series(1, 4, i => [
      holder(`gridPos${i}`, 73).at(BAR_LEFT + i * WEEK - 36, 316),
      img(`gou${i}`, 'icon_gou', 54, 47).at(BAR_LEFT + i * WEEK - 27, 328).hide(),
      txt(`dayLabel${i}`, '', 'name', 116).font({ size: 21 }).at(BAR_LEFT + i * WEEK - 58, 398),
    ]),
    img('paper', 'frame', 704, 694).at(8, 452),
    list('listView', 635, 648).cells({ cols: 5, gap: [20, 20] }).at(42, 474)),
  { rows: { gridItem } })
