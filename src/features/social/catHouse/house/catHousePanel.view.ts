import { bunting, catRoom, cushion } from '#content/paint/cats'
import {
  bar, box, button, captionedMedal, catRibbon, fullHeight, holder, img, infoButton, pictureButton, rich, series, txt, view,
} from '#view'

const friendItem = box('', 150, 136,
  img('seat', cushion()).top(72),
  holder('touxiang', 100).cx(),
  pictureButton('jia', 'plus', 60, 60).cx().top(22),
  txt('moneyLbl', '', 'num', 150).top(104))

export default view('catHousePanel',
  fullHeight(box('', 720, 1280,
    img('room', catRoom()).at(28, 160).pin({ top: 160, bottom: 138 }),
    // Only visible on a tall screen; on others the owner's card covers it.
    img('bunting', bunting(), 450, 78).at(52, 222).follow('middle'),
    catRibbon('猫屋'),
    fullHeight(box('layer', 720, 1280,
      img('headBg', 'card_white', 568, 120).at(40, 188),
      holder('touxiang', 96).at(52, 198),
      rich('nameLbl', '', 270, 'name', 36).font({ valign: 'top' }).at(160, 206),
      txt('playLbl', '', 'body', 270, 'left').font({ size: 20 }).at(160, 252),
      button('qingLiBtn', 'blue', '室友', 104, 'small').at(436, 220),
      infoButton('tipBtn').at(546, 220),
      pictureButton('yaoqingtubiao', captionedMedal('邀请', 'envelope', 'paper', 'pink', 100, '#c98a3c')).at(514, 320),
      pictureButton('zhulitubiao', captionedMedal('助力', 'paw-heart', 'gold', 'teal', 100)).at(514, 424),
      pictureButton('jilutubiao', captionedMedal('记录', 'notebook', 'paper', 'sky', 100)).at(514, 528),
      holder('catPos', 0).at(324, 690),
      button('playCatBtn', 'green', '逗猫', 200).at(224, 716),
      txt('playCatBtnTimeLbl', '', 'num', 140, 'left').at(434, 736),
      series(1, 3, i => holder(`friendPos${i}`, 150, 136).at(69 + (i - 1) * 180, 800)),
      img('earningsBg', 'card_white', 568, 188).at(40, 944),
      txt('timeTitle', '挂机时间', 'name').font({ size: 21 }).at(58, 960),
      img('track', 'bar', 290, 28).at(152, 960),
      bar('progress', 'fill_green', 282, 20).at(156, 963),
      txt('timeLbl', '', 'num', 200).font({ size: 20 }).at(197, 960),
      txt('hourTitle', '上限', 'small').font({ size: 21 }).at(454, 960),
      txt('hourLbl', '', 'name', 96, 'left').font({ size: 21 }).at(502, 960),
      rich('descLbl', '', 540, 'name', 36).font({ size: 23, align: 'center' }).at(54, 1000),
      button('getBtn', 'green', '领取收益', 250).at(199, 1046),
      txt('getBtnTimeLbl', '', 'num', 130, 'left').at(462, 1066),
    ).through(), { seam: 680 }),
  ).through()),
  { rows: { friendItem } })
