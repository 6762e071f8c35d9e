import { awardStrip, dialog, img, pictureButton, section, series, txt, view } from '#view'

const TITLES = ['已领取的奖励', '本期全部奖励']
const top = (i: number) => 72 + (i - 1) * 204

export default view('progressRewardsPeviewPanel',
  dialog('奖励总览', 680, 510, {},
    series(1, 2, i => [
      section('', TITLES[i - 1], 150).cx().top(top(i)),
      img('', 'hollow', 524, 144).cx().top(top(i) + 42),
      awardStrip(`list${i}`, 496, 116 / 146, 144).cx().top(top(i) + 56),
      pictureButton(`leftBtn${i}`, 'arrow', 40, 56).at(32, top(i) + 86),
      pictureButton(`rightBtn${i}`, 'arrow', 40, 56).at(608, top(i) + 86).flip(),
    ]),
    txt('emptyLabel', '还没有领取过奖励', 'body', 400).font({ size: 24 }).cx().top(170)))
