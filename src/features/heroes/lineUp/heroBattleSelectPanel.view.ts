import {
  box, button, careerBar, cellSkin, circle, ellipse, fiveStars, holder, INK, img, infoButton, linear, list, path, picture,
  pictureButton, radial, series, stroke, txt, view,
} from '#view'

const PLACE = [170, 230] as const
const disc = picture(170, 70, () =>
  ellipse(85, 42, 82, 25, '#12380c', { opacity: 0.35 }) + ellipse(85, 36, 76, 25, INK) +
    ellipse(85, 34, 73, 22.5, linear('#ffe9a0 #c9822a')) + ellipse(85, 29, 73, 21, linear('#fff6c8 #f0b848')) +
    ellipse(85, 29, 60, 16, radial('#cfdcff #6f84e6@0.7 #4054c4')))
const CROSS = 'M85 122 V166 M63 144 H107'
const vacancy = picture(...PLACE, () =>
  circle(85, 144, 46, '#1d1024', { opacity: 0.4, ...stroke('#fff6d8', 3), 'stroke-dasharray': '9 9' }) +
    path(CROSS, 'none', stroke(INK, 18)) + path(CROSS, 'none', stroke('#fff6d8', 10)))

const roleItem = box('', ...PLACE, img('', disc).as('disc').top(178),
  img('guangxiao', 'glow', 260, 190).at(-45, 105).hide(),
  img('addImg', vacancy),
  box('heroInfoLayer', 170, 250,
    img('', 'level_plate', 160, 30).at(10, -34),
    img('careerIcon', 'icon_tanke', 38, 38).at(-6, -38),
    txt('nameLabel', '', 'num', 134).font({ size: 21 }).at(32, -34),
    fiveStars('stars', 26, -4).cx().top(-4),
    txt('levelLabel', '', 'num', 120).font({ size: 19 }).at(25, 211),
  ).through())

const yubeiItem = box('', 95, 95,
  img('', cellSkin(0), 95, 95),
  img('jia', 'jiahao', 56, 58).mid(),
  holder('cell', 95),
  img('suozhezhao', 'cells_zhezhao', 87, 87).at(4, 3),
  img('YXJNzhezhaoWJS', 'YXJNzhezhaoWJS', 34, 40).cx().top(16),
  txt('openLabel', '', 'num', 91).font({ size: 19 }).at(2, 58),
  img('', 'level_plate', 26, 26).at(-14, 34),
  txt('indexLabel', '', 'num', 22).font({ size: 18 }).at(-12, 35))

export default view('heroBattleSelectPanel',
  box('', 720, 1280,
    img('bg', 'resources/ui/outPic/lineUp.jpg', 720, 1600).top(-160),
    holder('itemPos3', ...PLACE).at(45, 120),
    holder('itemPos4', ...PLACE).at(275, 120),
    holder('itemPos5', ...PLACE).at(505, 120),
    holder('itemPos1', ...PLACE).at(160, 398),
    holder('itemPos2', ...PLACE).at(390, 398),
    box('topLayer', 720, 96,
      img('', 'name_plate', 170, 100).at(0, -8),
      txt('titleLabel', '布阵', 'title', 120, 'left').font({ out: '#6b1410' }).at(24, 10),
      box('zhanli', 400, 56,
        img('', 'float_plate', 400, 56),
        img('', 'icon_nbicon_zhanli', 48, 48).at(30, 3),
        txt('fightLabel', '', 'gold', 270).font({ size: 30, out: '#941500' }).at(78, 8),
      ).at(190, 18).hide(),
      infoButton('tipBtn').at(646, 20).hide()),
    box('yubeiyi', 696, 102,
      img('', 'plate', 696, 102),
      txt('', '援军', 'gold', 70).at(12, 34),
      series(0, 4, i => holder(`cell${i}`, 95).at(106 + i * 119, 4)),
    ).at(12, 634).hide(),
    box('jinengqu', 500, 80,
      img('', 'plate', 500, 80),
      txt('', '精灵', 'gold', 70).at(12, 23),
      series(0, 4, i => holder(`skill${i}`, 73).at(90 + i * 80, 4)),
    ).at(12, 740).hide(),
    box('downPart', 720, 540,
      button('tuijianzhengronganniu', 'blue', '推荐阵容', 180).at(526, 4).hide(),
      img('ground', 'frame_plain', 744, 400).at(-12, 82),
      careerBar('zhiyePot').at(40, 104),
      list('itemList', 667, 246).cells({ cols: 5, gap: [8, 7] }).at(27, 182),
      box('noHeroTipsLayer', 400, 40,
        txt('', '还没有该职业的英雄', 'name', 400).font({ color: '#a0703f' }),
      ).at(160, 276).hide(),
      img('', 'foot', 720, 114).top(426),
      pictureButton('backBtn', 'back', 84, 80).at(20, 452),
      txt('hintLabel', '点击头像上阵，拖动英雄可交换站位', 'hud', 540).font({ size: 23 }).at(130, 474).hide(),
      button('oneKeyBtn', 'blue', '一键上阵', 210).at(240, 456).hide(),
      button('sureBtn', 'green', '确定', 230).at(466, 456).hide(),
    ).top(740).through()),
  { rows: { roleItem, yubeiItem } })
