import {
  activityPage, activityRow, bannerLine, box, holder, img, infoButton, picture, plainObject, rect, rich, slogan, tintedGround,
  titleBand, view,
} from '#view'

/** The pictures behind the list, one for each page. */
const GROUNDS = [
  'xiadimhlb', 'xiadixydb', 'XJDBxiatu', 'xiadiXYLB', 'xiatuTYLB', 'ZYLBxiatu', 'XWXJDBxiatu', 'CJDBxiatu', 'SQZDDBxiatu',
  'ZBDBxiatu', 'ZYDBxiatu',
]

export default view('weekBlindBoxGiftPanel',
  box('', 720, 1280,
    activityPage('tinted', 'toumingtuceng', 608,
      slogan('超值礼包，限时抢购！'),
      bannerLine('motto', '限时开启，好礼不容错过！').hide(),
      box('link', 150, 44,
        rich('goLabel', '', 150, 'gold', 38),
        img('QWJDCWZXHX', picture(16, 4, () => rect(0, 0, 16, 4, 0, '#ffe25e')), 120, 3).at(2, 37),
      ).at(38, 278).hide(),
      infoButton('tipBtn').at(26, 24).hide(),
      holder('moneyLayer1', 172, 44).at(216, 24),
      holder('moneyLayer2', 172, 44).at(28, 24))),
  {
    rows: { itemView: activityRow('fire') },
    pictures: {
      shipintubiao: plainObject('clapperboard', 'paper', 40),
      MRTHJMhtbtdmanghe: titleBand('teal'),
      MRTHJMhtbtdmanghe2: titleBand('violet'),
      MRTHJMhtbtdmanghe3: titleBand('ruby'),
      CJDBTitleImg: titleBand('night'),
      XJDBTitleImg: titleBand('copper'),
      ...Object.fromEntries(GROUNDS.map(name => [name, tintedGround])),
    },
  })
