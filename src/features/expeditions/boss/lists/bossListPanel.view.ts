import { bossDialogParts, box, dialog, img, list, medal, picture, pictureButton, rect, txt, view, word } from '#view'

/** Transparent enough to show the black shape behind it. */
const veil = picture(149, 149, () => rect(0, 0, 149, 149, 20, '#1a0e2c', { opacity: 0.25 }))

const itemLayer = box('', 157, 181,
  img('bg', 'cells_beibaodibg06', 157, 157),
  img('bossImg', 'toumingtuceng', 125, 123).at(16, 16),
  img('suozhezhao', veil).at(4, 4),
  img('lock', 'YXJNzhezhaoWJS', 48, 54).at(54, 48),
  img('yijisha', word('已击败', 36, 'red')).cx().top(50),
  img('', 'burst', 48, 48).at(-6, -6),
  txt('sortLabel', '', 'num', 40).at(-2, 3),
  img('', 'plate', 157, 36).top(145),
  txt('nameLabel', '', 'hud', 148).cx().top(149),
  pictureButton('tip', medal('scroll-unfurled', 'paper', 'teal', 56)).at(110, -10))

export default view('bossListPanel',
  dialog('公会首领', 640, 910, bossDialogParts,
    list('content', 531, 800).cells({ cols: 3, gap: [30, 20] }).cx().top(74)),
  { rows: { itemLayer } })
