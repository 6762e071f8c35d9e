import {
  awardStrip, chest, dialog, gemHeap, HUES, img, letters, photo, pictureButton, poster, section, series, txt, view,
} from '#view'

const TITLES = ['已领取的奖励', '本期全部奖励']
const top = (i: number) => 250 + (i - 1) * 204

const hoard = poster(600, 170, HUES.purple, () =>
  chest(36, 16, 150, { of: 'ruby', open: true }) + gemHeap(206, 164, 2, 38) +
  photo(20139, 'full', 372, -8, 230, 206) + letters('好礼不断', 288, 80, 52, 'gold'))

export default view('progressRewardsPeviewPanel',
  dialog('奖励总览', 680, 688, {},
    img('', hoard).as('hoard').at(40, 64),
    series(1, 2, i => [
      section('', TITLES[i - 1], 150).cx().top(top(i)),
      img('', 'hollow', 524, 144).cx().top(top(i) + 42),
      awardStrip(`list${i}`, 496, 116 / 146, 144).cx().top(top(i) + 56),
      pictureButton(`leftBtn${i}`, 'arrow', 40, 56).at(32, top(i) + 86),
      pictureButton(`rightBtn${i}`, 'arrow', 40, 56).at(608, top(i) + 86).flip(),
    ]),
    txt('emptyLabel', '还没有领取过奖励', 'body', 400).font({ size: 24 }).cx().top(348)))
