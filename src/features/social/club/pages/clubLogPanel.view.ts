import { clubHall } from '#content/paint/clubYard'
import { banner, box, circle, dialog, emptyLayer, GOLD, INK, img, letters, list, object, picture, rich, txt, view } from '#view'

const chronicle = banner(580, 170, 'spring', 4, () =>
  object('scroll-quill', 'paper', 16, 30, 116, { rotate: -8 }) + letters('公会纪事', 252, 106, 56, 'gold'))

const listItem1 = box('', 580, 31,
  img('', 'chip', 580, 42).top(-5),
  txt('label1', '', 'name', 400, 'left').font({ size: 23 }).left(18))

const listItem2 = box('', 556, 52,
  img('', picture(18, 18, () => circle(9, 9, 8, INK) + circle(9, 9, 5.5, GOLD[1]))).as('bullet').top(7),
  txt('label1', '', 'small', 100, 'left').font({ size: 20 }).at(26, 3),
  rich('label2', '', 420, 'body', 32).left(132))

export default view('clubLogPanel',
  dialog('公会日志', 660, 940, { title: 'label1' },
    img('chronicle', chronicle).at(40, 62),
    img('hall', clubHall(), 188, 170).at(420, 58),
    list('list', 580, 650).at(40, 244),
    emptyLayer('scroll-unfurled', '还没有任何记录').cx().top(430).hide()),
  { rows: { listItem1, listItem2 } })
