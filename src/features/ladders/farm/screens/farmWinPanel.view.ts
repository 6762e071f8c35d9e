import { box, button, farmImage, farmOutput, img, recordButtons, resultBand, rich, txt, view } from '#view'

export default view('farmWinPanel',
  box('', 720, 1280,
    img('band', resultBand('won'), 720, 330).top(520),
    img('', 'glow', 340, 320).at(40, 526),
    farmImage('farmImg', 360).at(30, 550),
    rich('farmLabel', '', 280, 'heading', 44).font({ size: 34 }).at(416, 580),
    txt('descLabel', '守卫已被击退，快去占领吧', 'hud', 290, 'left').font({ size: 22 }).at(416, 640),
    farmOutput('hud', [0, 44]).at(416, 700),
    recordButtons(179),
    button('btn', 'green', '占领庄园', 300, 'large').cx().top(890),
  ).through())
