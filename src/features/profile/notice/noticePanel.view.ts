import { banner, box, dialog, flagTrumpet, group, img, list, photo, rich, rowsOf, txt, view } from '#view'

const herald = () => group('translate(330 22) rotate(-8 58 58)', flagTrumpet(116)) + photo(20143, 'full', 362, -22, 230, 206)

const text = box('', 520, 400,
  rich('label', '', 520, 'body', 36).sample(
    "亲爱的冒险者：<br><br><font color=#a5521f>【新英雄登场】</font><br>霜月群岛的旅人已经抵达营地，前往许愿池即可与他们相遇。<br><br>" +
      "<font color=#a5521f>【新手福利】</font><br>新来的冒险者，前七天每天登录都有好礼，第七天更有传说英雄等你带回家！"))

export default view('noticePanel',
  dialog('公告', 640, 900, { title: 'title' },
    img('', banner(560, 170, 'spring', 9, herald)).as('herald').at(40, 60),
    img('', 'float_plate', 350, 60).at(44, 112),
    txt('noticeTitle', '', 'heading', 330).font({ size: 28 }).at(54, 122).sample('欢迎来到晨曦大陆'),
    img('', 'card_white', 560, 612).cx().top(242),
    list('noticeList', 520, 580, rowsOf('noticePanel', 'text', [{}])).cx().top(258)),
  { rows: { text } })
