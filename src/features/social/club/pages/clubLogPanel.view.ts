import { box, circle, dialog, emptyLayer, GOLD, INK, img, list, picture, rich, txt, view } from '#view'

const listItem1 = box('', 580, 31,
  img('', 'chip', 580, 42).top(-5),
  txt('label1', '', 'name', 400, 'left').font({ size: 23 }).left(18).sample('2026年5月4日'))

const listItem2 = box('', 556, 52,
  img('', picture(18, 18, () => circle(9, 9, 8, INK) + circle(9, 9, 5.5, GOLD[1]))).as('bullet').top(7),
  txt('label1', '', 'small', 100, 'left').font({ size: 20 }).at(26, 3).sample('09:05:07'),
  rich('label2', '', 420, 'body', 32).left(132).sample('小鱼干加入了公会'))

export default view('clubLogPanel',
  dialog('公会日志', 660, 940, { title: 'label1' },
    list('list', 580, 826).at(40, 68),
    emptyLayer('scroll-unfurled', '还没有任何记录').cx().top(300).hide()),
  { rows: { listItem1, listItem2 } })
