/*
 * Lays out the dialog for going straight to a pirate: one scrolling list of cards, 5 pixels apart,
 * each with a medal, a label, three stars and a button.
 */
import { box, button, dialog, img, list, medal, threeStars, txt, view } from '#view'

const itemView = box('', 564, 125,
  img('bg', 'card_white', 564, 125),
  img('flag', medal('pirate-skull', 'bone', 'night', 92)).at(16, 14),
  txt('gateLabel', '', 'name', 220, 'left').font({ size: 28 }).at(124, 16),
  threeStars('star', 44).at(122, 60),
  button('goBtn', 'yellow', '前往', 160).right(20).cy())

export default view('sailCopyFastGoPanel',
  dialog('快速前往', 640, 950, { title: 'titileLabel' },
    list('content', 564, 850).cells({ gap: [0, 5] }).at(38, 64)),
  { rows: { itemView } })
