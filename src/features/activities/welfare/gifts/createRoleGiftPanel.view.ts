/*
 * Lays out the gift panel in a box of 640 by 930, with the gifts drawn in a window above and the
 * four awards, their names and the claim button on a frame below.
 */
import {
  box, button, closeButton, darkCover, img, photo, podium, present, series, showWindow, strip, txt, view, word,
} from '#view'

const ROSE = ['#ffe1ee', '#ff7cae', '#a02468'] as const

const front = () =>
  podium(310, 500, 230, ROSE) +
  present(70, 360, 150, 'sky', -8) + present(410, 376, 136, 'gold', 8) +
  present(60, 210, 64, 'leaf', -20) + present(500, 220, 70, 'violet', 18) +
  photo(20159, 'full', 120, 150, 380, 370)

/** A cell of 102 takes a slot of 88 and a gap of 26. */
const PITCH = 114

/**
 * The strip is 4 × 114 − 12 = 444 wide, so from 98 it ends at 542, centred in 640. Labels start at
 * 92 and are as wide as the pitch, which centres each under its cell: 92 + 57 = 98 + 51.
 */
export default view('createRoleGiftPanel',
  box('', 640, 930,
    darkCover('bg1').left(-40),
    img('', { ...showWindow(620, 590, 'crest', ROSE, 310, front), scale: 1 }).as('window').at(10, 10),
    img('', word('新手大礼', 92)).as('title').cx().top(28),
    img('bg2', 'frame', 640, 360).top(570),
    txt('', '欢迎加入远征，这份心意请收好！', 'name', 540).font({ size: 25 }).cx().top(604),
    strip('itemList', 4 * PITCH - 12, 103).cells({ gap: [12, 0], zoom: 0.7 }).at(98, 652),
    series(1, 4, i => txt(`nameLabel${i}`, '', 'name', PITCH).font({ size: 18 }).at(92 + (i - 1) * PITCH, 758)),
    button('getBtn', 'green', '领取', 300, 'large').cx().top(798),
    closeButton().right(-8).top(0),
  ).through())
