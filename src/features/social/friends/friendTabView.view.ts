import { BUTTON_OUTLINES } from '#config/panels/buttonOutlines.table'
import {
  box, btn, button, fullHeight, headPlace, img, list, medal, paleHills, photo, pictureButton, rich, rowsOf, txt, view, vignette,
} from '#view'

/** Shown while there are no recommended players or requests. */
const strangers = vignette(560, 390, 'spring', 12, () =>
  photo(20111, 'full', 34, 112, 250, 224) + photo(20154, 'full', 276, 112, 250, 224) + photo(20101, 'full', 138, 92, 290, 260))

const friendItem = box('', 567, 130,
  img('bg', 'card_white', 567, 124).top(2),
  headPlace('headItem', 100).at(14, 13),
  txt('nameLabel', '', 'name', 240, 'left').font({ size: 25 }).at(126, 12).sample('星河旅人'),
  txt('fightLabel', '', 'name', 230, 'left').font({ size: 21, color: '#e0761a' }).at(126, 49).sample('战力  128.6万'),
  txt('gateLabel', '', 'small', 100, 'left').font({ size: 20 }).at(126, 82).sample('128关'),
  rich('stateLabel', '', 160, 'small', 26).font({ size: 20 }).at(222, 82).sample('在线'),
  box('friendLayer', 100, 116,
    pictureButton('zengsongtubiao', medal('present', 'pink', 'sky', 80)).cx(),
    pictureButton('lingqutubiao', medal('cut-diamond', 'sky', 'gold', 80)).cx().hide(),
    txt('iconLabel', '', 'name', 100).font({ size: 21 }).top(79).sample('赠送'),
  ).at(448, 10),
  button('addBtn', 'green', '添加', 140).at(410, 28).hide(),
  box('requestLayer', 180, 54,
    button('jujue', 'blue', '拒绝', 86, 'small'),
    button('tongyi', 'green', '同意', 86, 'small').left(92),
  ).at(376, 37).hide())

const friends = rowsOf('friendTabView', 'friendItem', [{}, {}, {}, {}, {}], { gap: [0, 0] })

export default view('friendTabView',
  fullHeight(box('', 720, 1280,
    img('', 'ribbon', 440, 92).at(104, 84),
    txt('titleNameLabel', '', 'title', 200).font({ size: 36 }).at(224, 99).sample('好友'),
    img('bg1', 'hollow', 583, 702).at(32, 328).pin({ top: 328, bottom: 250 }),
    img('bg2', 'hollow', 583, 836).at(32, 194).pin({ top: 194, bottom: 250 }).hide(),
    img('', paleHills(579, 210)).as('hills').at(34, 816).follow('bottom'),
    box('wode', 567, 126,
      img('', 'card_gold', 567, 126),
      headPlace('headItem', 100).at(14, 12),
      txt('nameLabel', '', 'name', 270, 'left').at(126, 22).sample('晨曦旅人'),
      txt('fightLabel', '', 'name', 270, 'left').font({ size: 22, color: '#c2560e' }).at(126, 66).sample('战力  1032万'),
      txt('countTitle', '好友人数', 'body', 140).font({ size: 20 }).at(412, 24),
      txt('countLabel', '', 'name', 140).font({ size: 30 }).at(412, 56).sample('5/30'),
    ).at(40, 194),
    list('itemList', 567, 682, friends).at(40, 338).pin({ top: 338, bottom: 260 }),
    list('itemList2', 567, 816).at(40, 204).pin({ top: 204, bottom: 260 }).hide(),
    box('noLayer', 540, 280,
      img('', strangers).as('nobody').cx().top(-180),
      txt('noLabel', '', 'name', 540).top(222),
    ).at(54, 584).follow('middle').hide(),
    button('btn', 'green', '一键赠送领取', 300).at(174, 1054).follow('bottom'),
    btn('addBtn', 240, 72,
      img('btn', 'btn_blue', 240, 72),
      txt('label', '', 'heading', 228).font({ size: 27, color: '#fffef4', out: BUTTON_OUTLINES.blue }).cx().top(14),
      img('money', 'icon_baoshi', 40, 40).at(172, 13).hide(),
    ).at(64, 1038).follow('bottom').hide(),
    button('onekeyBtn', 'green', '一键添加', 240).at(344, 1038).follow('bottom').hide(),
    txt('timeLabel', '', 'good', 280).font({ size: 20 }).at(44, 1110).follow('bottom').hide(),
    button('allBtn1', 'blue', '全部拒绝', 240).at(64, 1054).follow('bottom').hide(),
    button('allBtn2', 'green', '全部同意', 240).at(344, 1054).follow('bottom').hide(),
  ).through()),
  { rows: { friendItem } })
