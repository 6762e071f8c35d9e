import { box, closeHint, holder, img, rich, view, word } from '#view'

export default view('valorBattleUpPanel',
  box('', 720, 1280,
    holder('badgePos', 0).at(360, 600),
    img('badge', 'toumingtuceng', 220, 220).at(250, 460),
    holder('burstPos', 0).at(360, 600),
    img('title', word('段位晋升', 84)).cx().top(240),
    img('namePlate', 'card_gold', 340, 80).cx().top(820),
    rich('duanLabel', '', 320, 'name', 52).font({ size: 40, align: 'center' }).cx().top(832),
    closeHint(980),
  ).through())
