import { dialog, img, list, medal, view } from '#view'

// The panel fits frame and scroll area to the height of the text.
export default view('playerRulerPanel',
  dialog('规则', 600, 560, { title: 'title' },
    img('', medal('white-book', 'paper', 'ruby', 76, '#c98a3c')).as('book').at(26, -38),
    list('scrollView', 504, 425).cx().top(76),
    img('arrow', 'small_arrow', 42, 30).cx().bottom(26)))
