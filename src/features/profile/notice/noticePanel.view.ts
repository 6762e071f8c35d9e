import { box, dialog, img, list, rich, rowsOf, txt, view } from '#view'

const text = box('', 540, 400,
  rich('label', '', 540, 'body', 36).sample(
    "亲爱的冒险者：<br><br><font color=#a5521f>【新英雄登场】</font><br>霜月群岛的旅人已经抵达营地，前往蛋屋即可与他们相遇。<br><br>" +
      "<font color=#a5521f>【活动预告】</font><br>七日登录好礼进行中，每天登录都能领取丰厚奖励，第七天更有传说英雄等你带回家！"))

export default view('noticePanel',
  dialog('公告', 640, 900, { title: 'title' },
    img('', 'card_gold', 560, 64).cx().top(62),
    txt('noticeTitle', '', 'name', 520).cx().top(76).sample('欢迎来到晨曦大陆'),
    list('noticeList', 540, 712, rowsOf('noticePanel', 'text', [{}])).cx().top(144)),
  { rows: { text } })
