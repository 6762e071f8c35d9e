import { box, dialog, img, list, medal, rich, rowsOf, view } from '#view'

const text = box('', 504, 400,
  rich('label', '', 504, 'body', 34)
    .sample('1. 每天零点刷新挑战次数，未用完的次数不会保留。<br>2. 挑战胜利后可以领取首通奖励，之后可以扫荡。<br>3. 通关层数越高，每日奖励越丰厚。<br>4. 排行榜每晚十点结算，奖励通过邮件发放。'))

// The panel fits frame and scroll area to the height of the text.
export default view('playerRulerPanel',
  dialog('规则', 600, 560, { title: 'title' },
    img('', medal('white-book', 'paper', 'ruby', 76, '#c98a3c')).as('book').at(26, -38),
    list('scrollView', 504, 425, rowsOf('playerRulerPanel', 'text', [{}])).cx().top(76),
    img('arrow', 'small_arrow', 42, 30).cx().bottom(26)),
  { rows: { text } })
