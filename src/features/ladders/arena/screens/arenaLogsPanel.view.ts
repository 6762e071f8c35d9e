import { box, button, dialog, emptyLog, holder, img, linear, list, outcomeMark, picture, rect, series, txt, view } from '#view'

/** The winner's side has warm colours. */
const sides = picture(596, 222, () => rect(0, 0, 596, 222, 14, linear('#ffc97a/.75 #fff4dc/0@0.5 #9fb2d6/.65', 0)))

const itemView = box('', 604, 320,
  img('bg', 'card_white', 604, 312),
  img('sides', sides).at(4, 4),
  series(1, 2, n => [
    holder(`head${n}`, 76).at(n === 1 ? 12 : 516, 12),
    txt(`nameLabel${n}`, '', 'name', 170, n === 1 ? 'left' : 'right').font({ size: 21 }).at(n === 1 ? 94 : 340, 18),
    txt(`rankLabel${n}`, '', 'body', 170, n === 1 ? 'left' : 'right').font({ size: 20 }).at(n === 1 ? 94 : 340, 52),
    txt(`fightLabel${n}`, '', 'body', 250, n === 1 ? 'left' : 'right').font({ size: 20, bold: true }).at(n === 1 ? 14 : 340, 92),
    holder(`team${n}`, 0).at(n === 1 ? 5 : 307, 122),
    holder(`reserves${n}`, 0).at(n === 1 ? 6 : 562, 184),
  ]),
  img('winMark', outcomeMark(true)).cx().top(14),
  img('lossMark', outcomeMark(false)).cx().top(14),
  txt('scoreLabel', '', 'name', 200, 'left').at(20, 250),
  button('statBtn', 'blue', '统计', 130, 'small').right(156).top(242),
  button('rePlayBtn', 'green', '回放', 130, 'small').right(16).top(242))

export default view('arenaLogsPanel',
  dialog('战报', 680, 440, {},
    list('listView', 604, 340).cells({ gap: [10, 10] }).at(38, 64),
    emptyLog()),
  { rows: { itemView } })
