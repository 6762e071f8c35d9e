import {
  box, button, dialog, holder, img, infoButton, laurelWreath, list, medalButton, plaqueStage, rich, series, symbol, txt, view,
} from '#view'

const item = box('', 562, 126,
  img('bg', 'card_white', 556, 120).at(3, 3),
  box('img').at(170, 46),
  rich('getLbl', '', 300, 'small', 26).font({ size: 20, align: 'center' }).at(20, 84),
  series(1, 3, n => rich(`label${n}`, '', 200, 'name', 30).font({ size: 21 }).at(340, n * 32 - 17)),
  box('heidi', 556, 120,
    img('', 'cells_zhezhao', 556, 120).set({ alpha: 0.24 }),
    img('', 'YXJNzhezhaoWJS', 29, 34).at(14, 12),
  ).at(3, 3),
  img('selectImg', 'jindutiaoxuanzhong', 562, 126),
  img('yipeidai', symbol.tag('佩戴中', 'green')).at(6, 2))

const wreath = () => laurelWreath(296, 282, 104)

export default view('chenghaoPanel',
  dialog('称号', 660, 1100, { bg: 'panelbg' },
    box('layer1', 592, 300,
      plaqueStage(592, 300, ['#d2fff3', '#1fa8a0', '#0c3048'], wreath),
      holder('touxiang', 140).cx().top(112),
      box('wearImg').at(296, 74),
    ).at(34, 64),
    infoButton('wenhao').at(62, 286),
    medalButton('tipBtn', '总属性', ['scroll-unfurled', 'paper', 'sky']).at(524, 244),
    img('', 'hollow', 562, 50).at(49, 372),
    rich('nameLbl', '', 220, 'name', 36).at(70, 379),
    txt('Label22', '', 'body', 140, 'right').font({ bold: true }).at(300, 382),
    rich('timeLbl', '', 160, 'name', 30).font({ size: 22, color: '#2f627a' }).at(442, 382),
    list('listView', 562, 540).at(49, 430),
    img('Image25', 'toumingtuceng', 64, 63).at(56, 988),
    rich('moneyLbl', '', 84, 'name', 34).font({ align: 'center' }).at(116, 1002),
    button('btn', 'green', '激活', 250).cx().top(984)),
  { rows: { item } })
