import { box, img, rich, view } from '#view'

/** The label's size and that of the background follow the text. */
const floatTip = box('', 420, 46,
  img('tipsBg', 'float_plate', 420, 46),
  rich('label', '', 220, 'hud', 34).font({ size: 26, align: 'center' }).at(100, 6))

export default view('floatTips',
  box('', 420, 46),
  { rows: { floatTip } })
