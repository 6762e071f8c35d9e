import { box, img, infoButton, list, pictureButton, txt, valleyMap, view } from '#view'

const itemView = box('', 340, 290,
  img('mainImg', 'toumingtuceng', 307, 322).at(16, -66),
  img('taofadikuang', 'ribbon_red', 420, 92).zoom(0.7).at(23, 196),
  txt('nameLabel', '', 'heading', 190).font({ size: 28, out: '#5c1410' }).at(75, 204),
  box('timesBg', 250, 36, img('', 'plate', 250, 36)).at(45, 254),
  txt('timesLabel', '', 'hud', 240).font({ size: 22 }).at(50, 257),
  img('itemBg', 'TXKD', 84, 84).at(4, 116),
  img('itemImg', 'toumingtuceng', 76, 76).at(8, 120))

export default view('commonCopyMainPanel',
  box('', 720, 1280,
    list('mapList', 720, 1280).pin({ top: 0, bottom: 0 }),
    img('cpbeijingdaditu', 'resources/ui/commonCopyMainPanel/commonCopyMainPanel-valley.jpg', 720, 1600),
    box('topLayer', 720, 170,
      img('', 'name_plate', 290, 100).flip().at(430, -8),
      txt('titleLabel', '百炼秘境', 'title', 180).font({ out: '#6b1410' }).at(470, 10),
      infoButton('tipsBtn').at(654, 10),
      img('', 'plate', 270, 40).at(440, 100),
      txt('timeLabel', '每日0点刷新挑战次数', 'hud', 256).font({ size: 22 }).at(447, 105),
    ).through(),
    box('downLayer', 720, 114,
      pictureButton('closeBtn', 'back', 84, 80).at(20, 26),
    ).top(1166).follow('bottom').through()),
  { rows: { itemView }, loose: { 'valley.jpg': valleyMap() } })
