import { guardHall } from '#content/paint/dungeons'
import { inlay } from '#content/paint/inlay'
import {
  box, holder, img, list, medalButton, pageFoot, pageHead, picture, pictureButton, rankHeader, rankPodium, rankRow, titlePlate,
  txt, view,
} from '#view'

/** The hall has no torches, since their flames would touch the heads of the players on the podium. */
const tower = picture(720, 520, () => inlay(guardHall([]), -2, 0, 1.312), { scale: 1 })

const rankItem = rankRow(
  txt('fightLabel', '', 'name', 130).font({ size: 22, color: '#e0761a' }).at(404, 49),
  txt('countLabel', '', 'name', 120).font({ size: 24 }).at(534, 47))

const podiumValues = () => [
  txt('countText', '进度：', 'hud', 90, 'right').at(28, 338),
  txt('countLabel', '', 'gold', 86, 'left').font({ size: 21 }).at(118, 337),
  img('fightIcon', 'icon_nbicon_zhanli', 28, 28).at(36, 365),
  txt('fightLabel', '', 'hud', 124).at(60, 366),
]

export default view('shiKongMiJingRankPanel',
  box('', 720, 1280,
    img('bg', 'resources/ui/outPic/shiKongMiJingRankBg.png', 720, 1600).top(-160).pin({ centerY: 0 }),
    box('ding', 720, 600,
      img('shangdi', 'resources/ui/outPic/shangdi.png', 720, 520).top(90),
      pageHead(),
      titlePlate('titleLabel', '幻域排行'),
      rankPodium(podiumValues).top(124),
      medalButton('shoutongjianglianniu', '首通', ['laurel-crown', 'gold', 'ruby'], 54).at(621, 3),
    ).through(),
    box('centerLayer', 720, 604,
      img('', 'frame_plain', 720, 624).pin({ top: 0, bottom: -20 }),
      box('topLabelList', 669, 30,
        rankHeader('topLabel1', '排名', 83),
        rankHeader('topLabel2', '玩家', 268),
        rankHeader('topLabel3', '战力', 469),
        rankHeader('topLabel4', '进度', 594),
      ).at(25, 28),
      list('rankList', 669, 390).at(25, 62).pin({ top: 62, bottom: 152 }),
      holder('selfPos', 669, 130).at(25, 456).follow('bottom'),
    ).top(578).pin({ top: 578, bottom: 98 }),
    box('leftBottomLayer', 720, 114, pageFoot(), pictureButton('closeBtn', 'back', 84, 80).at(20, 26)).top(1166).follow('bottom'),
  ),
  { rows: { rankItem }, loose: { 'tower.jpg': tower } })
