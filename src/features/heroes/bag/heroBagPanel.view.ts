import { bar, box, btn, campsite, careerBar, dot, foot, holder, img, list, money, oneKeyButton, page, txt, view } from '#view'

const itemView = btn('', 164, 200,
  img('bg', 'card_white', 164, 195),
  holder('heroPos', 146).at(9, 6),
  txt('nameLabel', '', 'small', 150).font({ size: 20, bold: true }).at(7, 156),
  box('fragLayer', 146, 30,
    img('barBg', 'bar', 146, 24).top(2),
    bar('bar', 'fill_yellow', 140, 17).at(3, 5),
    txt('countLabel', '', 'num', 140).font({ size: 18 }).at(3, 0),
  ).at(9, 120).hide(),
  dot(-4, -6))

export default view('heroBagPanel',
  page('英雄', {},
    money('moneyPos1').right(210).top(20),
    money('moneyPos2').right(20).top(20),
    careerBar('optionPos').at(34, 142),
    img('', 'ruler', 640, 6).at(40, 222),
    list('listview', 672, 964).cells({ cols: 4, gap: [4, 0] }).zoom(0.95).at(41, 236).pin({ top: 236, bottom: 128 }),
    box('noneLayer', 656, 932,
      campsite('camp', 656, 932),
      txt('label', '没有符合条件的英雄', 'name', 400).cx().top(150).follow('middle'),
    ).at(32, 232).pin({ top: 232, bottom: 116 }).hide(),
    foot(
      box('oneKey', 172, 54,
        oneKeyButton('green', '一键升星'),
      ).zoom(1.35).at(464, 30))),
  { rows: { itemView } })
