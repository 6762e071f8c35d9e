import { holder, img, nightPlate, object, otherHeroTab, series, txt, view, zodiacWheel } from '#view'

/** Middles of the slots on the host's star chart, clockwise from the top. */
const SOCKETS = [[360, 165], [525, 223], [525, 443], [360, 491], [195, 443], [195, 223]]

const sky = nightPlate(648, 306, 23, () => zodiacWheel(160, 153, 136) + object('crystal-ball', 'violet', 90, 80, 140))

export default view('otherStarPatternTabView',
  otherHeroTab(
    series(1, 6, place =>
      holder(`starItem${place}`, 138, 164).zoom(0.8).at(SOCKETS[place - 1][0] - 55, SOCKETS[place - 1][1] - 55)),
    holder('heroPos', 116).at(302, 278), img('', sky).as('sky').at(36, 844),
    txt('sysLevelLabel', '', 'gold', 330).font({ size: 32 }).at(340, 944),
    txt('hintLabel', '点击上方星纹查看效果', 'hud', 330).font({ size: 22, color: '#d8dcff' }).at(340, 1006)))
