/*
 * Lays out the daily panel and the row `itemView`, which is exported under `rows` for
 * `MissionDailyItemView`; the achievement list shows the same rows. The panel and row code finds
 * nodes by the names given here, so a name must be changed in both places.
 */
import { bar, box, btn, button, fullHeight, holder, img, list, medal, progress, rich, rowCover, series, txt, view } from '#view'

/**
 * The row is 167 high but its card only 160, which leaves 7 free below it. `achievementLayer` gets
 * no x here, because the row code places it after the award cells.
 */
const itemView = box('', 638, 167,
  img('bg', 'card_white', 638, 160),
  txt('titleLabel', '', 'name', 170, 'left').at(22, 16),
  rich('descLabel', '', 430, 'body', 30).font({ align: 'right' }).at(186, 18),
  box('awardLayer', 400, 88).at(20, 60),
  box('achievementLayer', 130, 88,
    img('', 'chip', 130, 84).top(2),
    txt('nameLabel', '', 'body', 120).font({ size: 20 }).at(5, 9),
    img('', medal('trophy-cup', 'gold', 'violet', 40)).as('points').at(16, 38),
    txt('scoreLabel', '', 'name', 60, 'left').font({ color: '#c4530a' }).at(62, 40),
  ).top(60),
  box('progressLayer', 180, 30,
    progress('bar', 'progressLabel', 180, 'fill_green'),
  ).at(440, 48),
  button('btn', 'yellow', '前往', 180).at(440, 80),
  rowCover(638, 158, 'mask'),
  img('lock', 'YXJNzhezhaoWJS', 46, 53).cx().top(42).hide(),
  txt('notOpenLabel', '', 'heading', 560).font({ size: 25 }).cx().top(102).hide())

/** A button that selects a bar. Its node "selected" is shown while that bar is visible. */
const period = <const Name extends string>(name: Name, caption: string) =>
  btn(name, 104, 54,
    img('unselected', 'btn_wood_s', 104, 54),
    img('selected', 'btn_yellow_s', 104, 54),
    txt('label', caption, 'heading', 96).font({ size: 22, ow: 4 }).at(4, 9))

/**
 * Holder and label i share x = i * 100 - 34, from 66 for the first to 566 for the sixth. Their
 * numbers must match `BOXES` in the panel code.
 */
export default view('missionDailyPanel',
  fullHeight(box('', 720, 1280,
    img('topBg', 'card_gold', 638, 246).at(41, 206),
    img('', 'huoyuedu', 44, 44).at(58, 224),
    txt('activeTitle', '', 'name', 164, 'left').at(108, 229),
    txt('scoreLabel', '', 'name', 120, 'left').font({ size: 32, color: '#e0761a' }).at(272, 224),
    period('dayBtn', '今日').at(442, 220),
    period('weekBtn', '本周').at(556, 220),
    series(1, 6, i => holder(`box${i}`, 88).at(i * 100 - 34, 286)),
    img('', 'bar', 608, 26).at(56, 380),
    bar('bar', 'fill_yellow', 600, 18).at(60, 383),
    bar('barEffect', 'toumingtuceng', 600, 80).at(60, 352),
    series(1, 6, i => txt(`boxLabel${i}`, '', 'name', 88).font({ size: 22 }).at(i * 100 - 34, 408)),
    list('itemList', 638, 690).at(41, 462),
    txt('downLabel', '', 'hud', 400).font({ size: 23 }).cx().top(1216),
  )).through(),
  { rows: { itemView } })
