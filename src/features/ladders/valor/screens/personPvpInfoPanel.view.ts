import { button, defenceTeam, dialog, holder, img, object, poster, rich, txt, view } from '#view'

export default view('personPvpInfoPanel',
  dialog('挑战对手', 640, 800, {},
    img('banner', poster(560, 190, ['#ffd9a0', '#d8552f', '#5a1430'],
      () => object('crossed-swords', 'gold', 410, 26, 136))).at(40, 64),
    holder('head', 132).at(62, 92),
    txt('nameLabel', '', 'heading', 236, 'left').at(214, 80),
    txt('fightLabel', '', 'gold', 236, 'left').at(214, 126),
    txt('serverLabel', '', 'hud', 236, 'left').font({ size: 21 }).at(214, 166),
    txt('clubLabel', '', 'hud', 236, 'left').font({ size: 21 }).at(214, 200),
    rich('rankLabel', '', 560, 'name', 36).font({ size: 25, align: 'center' }).at(40, 270),
    defenceTeam().at(40, 318),
    txt('descLabel', '', 'body', 560).cx().top(582),
    img('ticketIcon', 'toumingtuceng', 40, 40).at(356, 622),
    txt('costLabel', '', 'name', 170, 'left').font({ size: 22 }).at(400, 627),
    button('lineUpBtn', 'blue', '编队', 210).at(70, 678).hide(),
    button('fightBtn', 'green', '挑战', 260, 'large').at(320, 666).hide()))
