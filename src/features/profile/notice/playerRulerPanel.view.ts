import { box, dialog, img, list, medal, rich, view } from '#view'

const text = box('', 504, 400,
  rich('label', '', 504, 'body', 34))

// The panel fits frame and scroll area to the height of the text.
export default view('playerRulerPanel',
  dialog('规则', 600, 560, { title: 'title' },
    img('', medal('white-book', 'paper', 'ruby', 76, '#c98a3c')).as('book').at(26, -38),
    list('scrollView', 504, 425).cx().top(76),
    img('arrow', 'small_arrow', 42, 30).cx().bottom(26)),
  { rows: { text } })
