import { bar, box, chest, holder, img, picture, replayControls, replayElves, replayShade, txt, view } from '#view'

export default view('videoBossFightPanel',
  box('', 720, 1280,
    replayShade(),
    txt('titleLabel', '', 'title', 420).font({ size: 34, out: '#2b1638' }).cx().top(14),
    img('', 'bar', 470, 40).at(124, 168),
    bar('hpBar', 'fill_red', 458, 28).at(130, 173),
    txt('hpLabel', '', 'num', 400).at(159, 173),
    holder('headPos', 112).at(20, 112),
    txt('nickLabel', '', 'hud', 300, 'left').font({ size: 26 }).at(142, 130),
    img('chest', picture(100, 100, () => chest(0, 0, 100))).at(604, 120),
    img('', 'level_plate', 70, 34).at(619, 204),
    txt('countLabel', '', 'gold', 64).font({ size: 26 }).at(622, 203),
    replayElves('zu1', true).at(16, 1186).follow('bottom'),
    replayControls(68),
  ).through())
