/*
 * Lays out the tip as one layer that holds the card, the texts and the stamp, so that moving or
 * fading `layer` takes them all along.
 */
import { box, img, medal, rich, symbol, txt, view } from '#view'

export default view('mainTaskTip',
  box('', 720, 1280,
    box('layer', 580, 121,
      img('bg', 'card_gold', 580, 121),
      img('', medal('scroll-unfurled', 'paper', 'ruby', 92)).as('task').at(16, 13),
      txt('caption', '主线任务', 'small', 200, 'left').font({ size: 21, bold: true }).at(122, 18),
      txt('progressLabel', '', 'good', 200, 'right').at(240, 17),
      rich('titleLabel', '', 330, 'name', 36).at(122, 58),
      img('stamp', symbol.burstWith('完成', 'green', 108)).at(458, 6),
    ).at(70, 20),
  ).through())
