import { holder, img, page, view } from '#view'

export default view('otherHeroInfoPanel',
  page('英雄详情', { paper: false, seam: 0 },
    img('roleBg', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).at(0, 36),
    img('', 'frame_plain', 704, 488).at(8, 700),
    holder('btnList', 672, 74).at(26, 652)))
