import { box, closeHint, img, list, titleRibbon, txt, view } from '#view'

/** A preview of awards; with few of them the header moves down to the list. */
export default view('heroHandBookAwardPanel',
  box('', 720, 1280,
    img('heidi', 'shade', 720, 1280).pin({ left: 0, right: 0, top: 0, bottom: 0 }),
    img('jianglitubiao', 'rays', 560, 560).at(80, -58).follow('middle'),
    img('jiesuanwenbendi', 'float_plate', 620, 52).at(50, 288).follow('middle'),
    img('jiangliyulan', titleRibbon('奖励预览')).at(110, 172).follow('middle'),
    txt('scoreLabel', '', 'gold', 560).font({ size: 27 }).at(80, 296).follow('middle'),
    list('itemList', 567, 638).at(75, 385).follow('middle'),
    // Follows the list.
    closeHint(1051).follow('middle'),
  ).through())
