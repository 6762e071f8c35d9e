import { button, dialog, img, infoButton, refineCost, ringPropertyCard, section, txt, view } from '#view'

export default view('ringRefineResultPanel',
  dialog('', 640, 660, {},
    infoButton('ruleBtn').at(36, 58),
    section('curTitle', '当前属性', 130).cx().top(70),
    ringPropertyCard('current', 560).at(40, 116),
    txt('counterLabel', '', 'small', 560).font({ size: 21 }).at(40, 186),
    img('', 'small_arrow', 42, 30).cx().top(222),
    section('newTitle', '最新属性', 130).cx().top(258),
    ringPropertyCard('pending', 560, 'card_gold').at(40, 304),
    button('keepBtn', 'blue', '保留原属性', 240).at(60, 392),
    button('takeBtn', 'green', '使用新属性', 240).at(340, 392),
    img('', 'ruler', 560, 4).at(40, 498),
    refineCost().at(70, 542),
    button('againBtn', 'yellow', '', 240).at(340, 530)))
