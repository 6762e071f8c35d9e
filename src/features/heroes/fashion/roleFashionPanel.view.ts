import { box, button, dialog, img, infoButton, pictureButton, skinMarks, skinStage, strip, surface, txt, view } from '#view'

const fashionItem = box('', 160, 216,
  img('', 'cells_beibaodibg04', 152, 204).at(4, 6),
  img('img', 'toumingtuceng', 140, 182).at(10, 14),
  img('', 'level_plate', 144, 32).at(8, 172),
  txt('nameLabel', '', 'hud', 144).font({ size: 19, out: '#492e22' }).at(8, 175),
  img('select', surface.selection(), 160, 216).hide(),
  skinMarks(6, 6, 0.85),
  img('gou', 'icon_gou', 48, 44).at(104, 124))

export default view('roleFashionPanel',
  dialog('英雄皮肤', 680, 1084, { bg: 'panelBg' },
    skinStage().at(40, 62),
    strip('scollView', 480, 216).cells({ gap: [0, 0] }).at(100, 666),
    pictureButton('leftBtn', 'arrow', 48, 66).at(42, 740),
    pictureButton('rightBtn', 'arrow', 48, 66).at(590, 740).flip(),
    img('itemIcon', 'toumingtuceng', 52, 52).at(284, 890),
    txt('itemCountLabel', '', 'name', 100, 'left').at(344, 899),
    button('mainBtn', 'green', '穿戴', 300, 'large').cx().top(948),
    infoButton('helpBtn').at(56, 966)),
  { rows: { fashionItem } })
