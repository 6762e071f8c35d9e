import {
  bar, box, btn, button, checkBox, cushion, dialog, holder, img, infoButton, medal, refineCost, rich, ringPropertyCard, section,
  txt, view,
} from '#view'

const propertyItem = box('', 560, 64,
  ringPropertyCard('', 560),
  img('frame', 'jindutiaoxuanzhong', 568, 70).at(-4, -4).hide(),
  img('tick', 'icon_gou', 40, 36).right(14).top(12).hide())

/** As high as five properties need; the panel closes the gap below fewer. */
export default view('ringRefinePanel',
  dialog('', 640, 930, {},
    img('cushion', cushion(560, 210, '#2a9a94', '#0c3c4c')).at(40, 66),
    img('', 'glow', 220, 220).cx().top(50),
    holder('cell', 130).cx().top(86),
    txt('nameLabel', '', 'heading', 240).font({ size: 26 }).cx().top(222),
    infoButton('ruleBtn').at(58, 84),
    btn('customBtn', 120, 150,
      img('btn', medal('magic-swirl', 'gold', 'violet', 88)).as('custom').cx(),
      txt('label', '自选属性', 'hud', 120).top(70),
      img('', 'bar', 112, 22).at(4, 100),
      bar('bar', 'fill_yellow', 104, 14).at(8, 103),
      txt('countLabel', '', 'num', 120).font({ size: 20 }).top(122),
    ).right(62).top(92),
    section('captionLabel', '选择要洗练的属性', 130).cx().top(290),
    holder('slots', 560, 360).at(40, 336),
    box('lower', 640, 200,
      rich('counterLabel', '', 560, 'body', 32).font({ align: 'center' }).at(40, 0),
      btn('compareBtn', 200, 46,
        checkBox('box', 'check_box', 44, 46),
        img('tick', 'icon_gou', 44, 40).at(3, -1),
        txt('label', '', 'name', 140, 'left').font({ size: 24 }).at(52, 7),
      ).at(90, 44),
      refineCost().at(330, 44),
      button('refineBtn', 'green', '', 280, 'large').cx().top(104),
    ).top(700).through()),
  { rows: { propertyItem } })
