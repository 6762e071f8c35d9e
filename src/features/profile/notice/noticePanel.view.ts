import { banner, dialog, flagTrumpet, group, img, list, photo, txt, view } from '#view'

const herald = () => group('translate(330 22) rotate(-8 58 58)', flagTrumpet(116)) + photo(20143, 'full', 362, -22, 230, 206)

export default view('noticePanel',
  dialog('公告', 640, 900, { title: 'title' },
    img('', banner(560, 170, 'spring', 9, herald)).as('herald').at(40, 60),
    img('', 'float_plate', 350, 60).at(44, 112),
    txt('noticeTitle', '', 'heading', 330).font({ size: 28 }).at(54, 122),
    img('', 'card_white', 560, 612).cx().top(242),
    list('noticeList', 520, 580).cx().top(258)))
