import {
  box, button, closeHint, GOLD, INK, img, linear, path, picture, pictureButton, QUALITIES, rect, series, stroke, surface,
  symbol, txt, view, word,
} from '#view'

const CLOTH = 'M10 12 H78 V236 L44 268 L10 236Z'
const pennant = (quality: number) =>
  picture(88, 276, () =>
    path(CLOTH, INK, stroke(INK, 8)) + path(CLOTH, linear(QUALITIES[quality].join(' '))) +
      path('M17 20 H71 V232 L44 258 L17 232Z', 'none', stroke(GOLD[0], 2)) +
      rect(2, 4, 84, 14, 7, linear(GOLD.join(' ')), stroke(INK, 3)))
const banner = (quality: number) => surface.ribbon(QUALITIES[quality], 380)
const thread = picture(4, 420, () => rect(1, 0, 2, 420, 1, linear('#ffe9a0/0 #ffe9a0')))
const star = symbol.starPicture(symbol.STARS[0], 80, '#fff2a8')
/** Positions and sizes of the stars. */
const HUNG = [[56, 150, 64], [146, 262, 48], [590, 300, 56], [664, 190, 80]] as const

export default view('newHeroGetPanel2',
  box('', 720, 1280,
    // The panel scales this picture up five times.
    img('beijingdi', 'resources/ui/outPic/revealScene.jpg', 144, 320).mid(),
    // The light of the bursts comes from behind the figure, only their stars fly before it.
    box('burstLight', 0, 0).at(360, 1280),
    box('xian', 0, 0,
      series(1, 4, i => img(`xian000${i}`, thread).as('thread').at(HUNG[i - 1][0] - 2, HUNG[i - 1][1] - 430))),
    box('xing', 0, 0,
      series(1, 4, i => {
        const [x, y, size] = HUNG[i - 1]
        return img(`xing000${i}`, star, size, size).as('star').at(x - size / 2, y - size / 2)
      })),
    img('base', 'resources/ui/outPic/DTSKDtips01dacaodi.png', 720, 600).top(319),
    box('modelPos', 0, 300).at(360, 490),
    box('burstStars', 0, 0).at(360, 1280),
    img('nameQuality', pennant(2)).at(40, 380),
    txt('nameLabel', '', 'heading', 48).font({ size: 38, wrap: true, lead: 46, valign: 'middle' }).size(48, 200).at(60, 408),
    box('careerLayer', 88, 104,
      img('careerIcon', 'icon_zhanshi', 68, 68).cx(),
      txt('careerLabel', '', 'gold', 88).top(68),
    ).at(40, 668),
    img('biao', word('新英雄', 72)).cx().top(60),
    box('topQualityLayer', 380, 92,
      img('topQuality', banner(2)),
      txt('topQualityLabel', '稀有', 'heading', 160).font({ size: 34 }).cx().top(16),
    ).cx().top(180),
    series(1, 3, i =>
      box(`propLayer${i}`, 440, 52,
        img('', 'plate', 440, 52),
        txt('propName', '', 'gold', 180, 'left').at(36, 10),
        txt('propValue', '', 'num', 180, 'right').font({ size: 26 }).right(36).top(8),
      ).cx().top(858 + i * 60)),
    button('sureBtn', 'green', '确定', 280, 'large').cx().top(1140),
    closeHint(1238, 'tipsLabel'),
    pictureButton('closeBtn', 'back', 84, 80).at(20, 1192)),
  {
    pictures: {
      ddZIse: pennant(3),
      ddchengse: pennant(4),
      ddhongse: pennant(5),
      ddjinse: pennant(6),
      zisewenzidi: banner(3),
      chengsewenzidi: banner(4),
      hongsewenzidi: banner(5),
      jinsewenzidi: banner(6),
      biaojingling: word('新精灵', 72, 'green'),
    },
  })
