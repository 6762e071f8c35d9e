import { box, img, series, view } from '#view'

const CAREERS = ['icon_all', 'icon_youxia', 'icon_fuzhu', 'icon_fashi', 'icon_zhanshi', 'icon_tanke', 'icon_cike'] as const

/** The seven careers above hero lists; the game spreads them by its own gap. */
export default view('heroFilterOptionView',
  box('', 640, 76,
    series(0, 6, i => [
      img(`kuang${i}`, 'chip', 66, 66).at(6 + i * 94, 5),
      img(`careerIcon${i}`, CAREERS[i], 56, 56).at(11 + i * 94, 10)]),
    img('iconSelImg', 'photo_frame', 66, 66).at(7, 6)))
