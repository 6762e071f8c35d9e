/*
 * Places the level card with its bar and box above the achievement list. The effect layer shares
 * the bar's x, width and vertical centre (252 + 40 = 283 + 9), and the glow holder shares the
 * box's position but comes first, so it lies behind the button.
 */
import { bar, box, btn, chest, fullHeight, holder, img, list, medal, picture, txt, view } from '#view'

export default view('missionAchievementPanel',
  fullHeight(box('', 720, 1280,
    img('topBg', 'card_blue', 638, 170).at(41, 206),
    img('', medal('trophy-cup', 'gold', 'violet', 124)).as('trophy').at(56, 226),
    txt('levelLabel', '', 'name', 320, 'left').font({ size: 32 }).at(194, 224),
    img('', 'bar', 338, 26).at(192, 280),
    bar('bar', 'fill_blue', 330, 18).at(196, 283),
    bar('barEffect', 'toumingtuceng', 330, 80).at(196, 252),
    txt('scoreLabel', '', 'num', 300).font({ size: 19 }).at(211, 279),
    txt('downLabel', '', 'body', 350, 'left').font({ size: 21 }).at(194, 320),
    holder('boxGlow', 0).at(542, 226),
    btn('boxBtn', 124, 124,
      img('btn', picture(124, 124, () => chest(0, 0, 124))).as('chest'),
    ).at(542, 226),
    list('itemList', 638, 766).at(41, 386),
  )).through())
