import { box, GOLD, INK, img, linear, medal, picture, progress, rect, txt, view } from '#view'

const board = picture(96, 88, () =>
  rect(1, 4, 94, 84, 24, '#1a0a24', { opacity: 0.35 }) +
  rect(1, 0, 94, 84, 24, INK) + rect(4, 3, 88, 78, 21, linear(GOLD.join(' '))) + rect(8, 7, 80, 70, 17, linear('#7455d6 #35207a')) +
  rect(12, 9, 72, 26, 13, linear('#fff/.28 #fff/.04')),
  { slice: [36, 30, 30, 30] })

export default view('targetFloatTips',
  box('', 720, 1280,
    box('', 440, 92,
      img('', board, 410, 88).as('board').at(30, 2),
      img('medal', medal('archery-target', 'gold', 'ruby', 92)),
      txt('titleLabel', '', 'gold', 310).at(104, 10),
      progress('maskBar', 'scoreLabel', 310).at(104, 46),
    ).cx().top(60),
  ).through())
