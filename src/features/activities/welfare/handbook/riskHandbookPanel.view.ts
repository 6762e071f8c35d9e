/*
 * Lays out the handbook page: a banner, the level card, a line of tabs, the task list and the
 * one-key button. The task row and the two kinds of tab are declared beside the page under `rows`,
 * and the row classes use them as prefabs of this panel.
 */
import {
  activityRow, box, btn, button, captionedMedal, fullHeight, holder, img, infoButton, landBanner, list, listGround, object,
  photo, pictureButton, progress, slogan, strip, timePlate, txt, view,
} from '#view'

/**
 * Both kinds of tab share this and differ only in width. The selected look and the lock start
 * hidden until the tab's `resetView` decides on them.
 */
const tab = (w: number) =>
  btn('', w, 64,
    img('bg', 'tab_behind', w - 4, 58).at(2, 6),
    img('selected', 'tab_front', w - 4, 64).at(2, 0).hide(),
    txt('label', '', 'tab', w - 12).font({ size: 24 }).at(6, 20),
    img('lock', 'YXJNzhezhaoWJS', 24, 29).right(2).top(0).hide())

const front = () => object('treasure-map', 'paper', 330, 220, 104, { rotate: -10 }) + photo(20150, 'full', 372, -10, 390, 348)

/**
 * The first tab fills 15 to 165 and the strip goes on to 705, leaving 15 on the right as well.
 * Seven tabs of 110 need 770 but the strip has 540, so it scrolls. The bar lies inside the box
 * `progress`, hence its name `progress/bar` in the panel.
 */
export default view('riskHandbookPanel',
  fullHeight(box('', 720, 1280,
    img('bg', listGround('leather'), 720, 944).at(0, 336),
    img('topBg', landBanner('冒险手册', 'autumn', 31, front)),
    slogan('首周每天解锁新任务！'),
    timePlate('timeLabel').at(32, 226),
    infoButton('tipsBtn').at(18, 16),
    img('', 'card_paper', 690, 112).at(15, 350),
    box('progress', 470, 112,
      txt('levelLabel', '', 'gold', 120).font({ size: 36, ow: 6 }).top(30),
      txt('', '手册等级', 'name', 200, 'left').font({ size: 22 }).at(130, 16),
      progress('bar', 'barLabel', 340).at(126, 52)).at(26, 350),
    pictureButton('addBtn', 'plus', 54, 54).at(498, 388),
    pictureButton('bookBtn', captionedMedal('手册奖励', 'spell-book', 'gold', 'ruby', 124)).at(568, 330),
    holder('firstTabPos', 150, 64).at(15, 472),
    strip('tabList', 540, 64).cells({ gap: [0, 0] }).at(165, 472),
    img('', 'card_paper', 720, 538).at(0, 532),
    list('listView', 690, 514).at(15, 542),
    txt('', '完成任务可提升手册等级', 'heading', 400, 'left').font({ size: 23 }).at(28, 1092),
    button('oneKeyBtn', 'green', '一键领取', 220).at(484, 1073))),
  { rows: { item: activityRow('paper', 690, 152, 12, 6), firstTab: tab(150), tabItem: tab(110) } })
