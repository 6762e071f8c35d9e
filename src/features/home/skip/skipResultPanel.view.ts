import { box, closeHint, img, plainObject, resultBand, titleRibbon, txt, view } from '#view'

export default view('skipResultPanel',
  box('', 720, 1280,
    img('', 'rays', 640, 640).cx().top(70),
    img('', 'glow', 380, 380).cx().top(190),
    img('', plainObject('wingfoot', 'gold', 190)).as('boot').cx().top(266),
    img('', resultBand('won'), 720, 360).top(510),
    img('', titleRibbon('跃关成功')).as('title').cx().top(450),
    txt('curLabel', '', 'heading', 240, 'right').font({ size: 36 }).at(66, 574),
    img('', 'arrow', 42, 57).cx().top(570).flip(),
    txt('nextLabel', '', 'gold', 240, 'left').font({ size: 36 }).at(414, 574),
    txt('desLabel', '', 'hud', 600).font({ size: 24 }).cx().top(654),
    box('cell', 117, 117).cx().top(712),
    closeHint(910),
  ).through())
