import { box, button, closeHint, holder, img, recordButtons, resultBand, starConditions, txt, view } from '#view'

export default view('sailCopyWinPanel',
  box('', 720, 1280,
    img('band', resultBand('won'), 720, 420).at(0, 520),
    starConditions(380, '#ffe25e', '#9d95c4').at(226, 546),
    img('labelBg2', 'float_plate', 420, 44).cx().top(704),
    txt('label1', '首胜奖励', 'gold', 300).font({ size: 26 }).cx().top(708),
    holder('cellPos', 131).cx().top(772),
    recordButtons(179),
    button('sureBtn', 'blue', '确定', 250, 'large').at(93, 976),
    button('nextBtn', 'green', '继续航行', 250, 'large').at(377, 976),
    closeHint(1120),
  ).through())
