import {
  box, circle, dialog, GOLD, INK, img, linear, list, path, picture, QUALITIES, rect, stroke, symbol, txt, view,
} from '#view'

const bar = (fill: string) =>
  picture(14, 30, () => rect(0, 0, 14, 30, 0, INK) + rect(3, 0, 8, 30, 0, fill), { slice: [10, 7, 10, 6] })

const shield = (colours: string) => picture(84, 92, () =>
  path('M42 5 Q58 16 77 14 V46 Q77 74 42 87 Q7 74 7 46 V14 Q26 16 42 5Z', linear(GOLD.join(' ')), stroke(INK, 5)) +
  path('M42 14 Q55 22 69 22 V46 Q69 68 42 78 Q15 68 15 46 V22 Q29 22 42 14Z', linear(colours), stroke('#a8620f', 2)) +
  circle(28, 30, 4, '#fff', { opacity: 0.6 }))
const graded = (quality: number) => shield(QUALITIES[quality].join(' '))

const item = box('', 596, 140,
  img('barAbove', bar('#8a7560'), 14, 50).as('touxianjindutiaoan').at(60, 0),
  img('barBelow', bar('#ffd23a'), 14, 90).as('touxianjindutiaoliang').at(60, 50),
  img('', 'card_white', 452, 130).at(128, 4),
  box('selectImg', 452, 130,
    img('', 'jindutiaoxuanzhong', 460, 138).at(-4, -4),
    img('now', symbol.tag('当前', 'red')).at(12, 2),
  ).at(128, 4),
  img('icon1', graded(1)).as('lvsetouxian').at(25, 20),
  txt('levelLbl', '', 'heading', 54).at(40, 44),
  img('suo', 'YXJNzhezhaoWJS', 34, 40).at(78, 76),
  img('icon2', 'toumingtuceng', 264, 79).at(222, 10),
  txt('propLbl', '', 'body', 424).font({ size: 20, bold: true }).at(142, 92))

export default view('titleDescPanel',
  dialog('头衔一览', 670, 800, {}, list('layer', 596, 690).at(42, 68)),
  {
    rows: { item },
    pictures: {
      lansetouxian: graded(2),
      zisetouxian: graded(3),
      chengsetouxian: graded(4),
      hongsetouxian: graded(5),
      jinsetouxian: graded(6),
      fensetouxian: graded(7),
      caisetouxian: shield('#ff6a6a #ffd23a #62c531 #4fbcff #b162f7'),
    },
  })
