import { box, img, txt, view } from '#view'

/** The label's size and that of the background follow the text. */
const floatTip = box('', 420, 46, img('tipsBg', 'float_plate', 420, 46), txt('label', '', 'hud', 220).font({ size: 26 }).at(100, 6).sample('金币不足'))

export default view('floatTips', box('', 420, 46), { rows: { floatTip } })
