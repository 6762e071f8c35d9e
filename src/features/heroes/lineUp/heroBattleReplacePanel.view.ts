import { button, careerBar, cellSkin, dialog, holder, img, list, plainObject, txt, view } from '#view'

export default view('heroBattleReplacePanel',
  dialog('替换英雄', 664, 1090, {},
    img('', 'hollow', 592, 236).at(36, 64),
    holder('heroPot1', 134, 166).at(116, 78),
    img('', plainObject('cycle', 'leaf', 80)).as('swap').at(292, 106),
    img('heroPot2', cellSkin(0), 134, 134).at(414, 78),
    img('jia', 'jiahao', 76, 80).at(443, 105),
    holder('pickPot', 134, 166).at(414, 78),
    txt('tipsLabel1', '', 'name', 572).font({ size: 21 }).at(46, 258),
    careerBar('zhiyePot').size(560).at(54, 308),
    img('', 'ruler', 584, 6).at(40, 386),
    list('listView', 588, 556).cells({ cols: 4 }).at(44, 398),
    txt('noneLabel', '没有可替换的英雄', 'name', 400).font({ color: '#a0703f' }).cx().top(640).hide(),
    button('downBtn', 'blue', '下阵', 230).at(72, 974),
    button('replaceBtn', 'green', '替换', 260).at(332, 974)))
