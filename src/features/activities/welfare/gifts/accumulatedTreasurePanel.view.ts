/*
 * Lays out the points coins panel in a box of 680 by 960: a drawn show window on top, a framed
 * card with the rules and the balance below it, and two buttons at the foot. The node names are
 * what the panel class reads from `ui`, so a name changed here must change there too.
 */
import {
  box, button, closeButton, coin, darkCover, heap, img, object, photo, podium, rich, showWindow, timePlate, txt, view, word,
} from '#view'

const AMBER = ['#fff3a0', '#f09a22', '#8a3008'] as const

const front = () =>
  podium(330, 520, 250, AMBER) +
  object('cauldron', 'ruby', 120, 290, 260) +
  heap(250, 384, 4, 62, (x, y, size) => coin(x, y, size, 'gold', 'medal')) +
  coin(84, 250, 56, 'gold', 'medal') + coin(340, 190, 44, 'gold', 'medal') +
  photo(20118, 'full', 330, 200, 320, 340)

/**
 * The two buttons are 270 wide and start at 54 and 356, which leaves 32 between them and 54 on
 * either side.
 */
export default view('accumulatedTreasurePanel',
  box('', 680, 960,
    darkCover('shade').left(-20),
    img('top', { ...showWindow(660, 620, 'dome', AMBER, 270, front), scale: 1 }).at(10, 20),
    img('', word('聚宝盆', 100)).as('title').cx().top(0),
    timePlate('timeLabel').cx().top(156),
    img('bg', 'frame', 680, 350).top(610),
    rich('tipsLabel', '', 580, 'name', 34).font({ size: 23, align: 'center' }).cx().top(650),
    img('', 'chip', 420, 52).cx().top(738),
    txt('countLabel', '', 'name', 400).font({ size: 28 }).cx().top(744),
    button('treasuryBtn', 'blue', '积分商店', 270, 'large').at(54, 820),
    button('goBtn', 'yellow', '获取积分', 270, 'large').at(356, 820),
    closeButton().right(6).top(70),
  ).through())
