import {
  box, button, cushion, dialog, emptyLayer, img, list, pictureButton, pieceCell, placeHolder, progress, series, txt, view,
} from '#view'

const bagItem = pieceCell(pictureButton('jianBtn', 'minus', 44, 44).at(64, -2).hide())

const change = <const Name extends string>(name: Name) => box(name, 620, 50,
  img('', 'chip', 620, 46),
  txt('propName', '', 'name', 170, 'left').font({ size: 23, color: '#8a5a30' }).at(28, 8),
  txt('propValue', '', 'name', 140).font({ size: 24 }).at(220, 7),
  img('xiaolvjiantouliangshenlv', 'arrow', 24, 32).at(384, 7).flip().hide(),
  txt('addProp', '', 'good', 160, 'left').font({ size: 24 }).at(440, 7).hide())

export default view('mountEquipUpPanel',
  dialog('', 700, 1030, { bg: 'bg24', close: 'DTSKDtips01dagban' },
    img('cushion', cushion(620, 230, '#7a5ad8', '#241a58')).at(40, 66),
    img('', 'rays', 210, 210).cx().top(60).set({ alpha: 0.7 }),
    placeHolder('topCell', [284, 96]),
    progress('bar', 'barLabel', 460, 'fill_green').cx().top(246),
    series(0, 1, i => change(`xinxi${i}`).at(40, 310 + i * 52)),
    img('', 'heading_line', 200, 20).at(46, 430),
    txt('titleLabel1', '', 'name', 190).font({ size: 24, color: '#9a5a22' }).cx().top(424),
    img('', 'heading_line', 200, 20).at(454, 430).flip(),
    img('ground', 'hollow', 646, 418).at(27, 466),
    list('ListView', 622, 394).cells({ cols: 5, gap: [23, 10] }).at(39, 480),
    emptyLayer('anvil', '没有可作为材料的装备').cx().top(506),
    button('oneKeyBtn', 'blue', '一键选择', 250, 'large').at(60, 900),
    button('qianghuaBtn', 'green', '强化', 310, 'large').at(330, 900)),
  { rows: { bagItem } })
