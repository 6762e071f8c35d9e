/*
 * Lays out the panel with its banner, three tabs, time and list of packs, and the row used for
 * each pack. LimitStorePanel finds the nodes by these names, so a renamed node must be renamed
 * there too.
 */
import {
  banner, box, btn, chest, img, list, packButton, photo, rowCover, strip, tabPage, timePlate, txt, view, word,
} from '#view'

const item = box('', 703, 167,
  img('bg', 'card_white', 645, 159).at(29, 0),
  txt('nameLabel', '', 'name', 300, 'left').at(50, 10),
  txt('limitLabel', '', 'small', 168).font({ size: 21, bold: true }).at(488, 34),
  // Scale and gap place the cells 100 pixels apart.
  strip('itemList', 420, 100).cells({ zoom: 0.6, gap: [12.4, 0] }).at(46, 56),
  packButton().at(488, 68),
  rowCover(645, 157).left(29))

/**
 * The yellow picture lies over the wooden one and marks the selected tab. Only a tab made with
 * front starts with it visible, which matches the first tab chosen in resetView.
 */
const tab = <const Name extends string>(name: Name, text: string, front = false) =>
  btn(name, 190, 60,
    img('btn', 'btn_wood', 190, 60),
    front ? img('select', 'btn_yellow', 190, 60) : img('select', 'btn_yellow', 190, 60).hide(),
    txt('label', text, 'heading', 180).font({ size: 25, out: '#7a3a14' }).at(5, 10))

export default view('limitStorePanel',
  tabPage('限时商店', {},
    img('banner',
      banner(624, 214, 'night', 8, () => chest(318, 96, 104, { open: true }) + photo(20131, 'full', 380, 4, 262, 234)))
      .at(48, 140),
    img('', 'photo_frame', 636, 224).at(42, 135),
    img('', word('限时商店', 62)).as('title').at(64, 156),
    txt('', '每日、每周、每月上新', 'heading').font({ size: 25, out: '#4a1c50' }).at(82, 240),
    timePlate('timeLabel', 250).at(70, 286),
    list('itemList', 703, 652).at(8, 446),
    box('topLayer', 630, 60,
      tab('p1', '每日礼包', true),
      tab('p2', '每周礼包').left(206),
      tab('p3', '每月礼包').left(412),
      box('finger', 0, 0).top(-46),
    ).at(60, 372)),
  { rows: { item } })
