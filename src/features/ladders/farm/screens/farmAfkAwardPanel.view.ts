import { HOUR_SEC } from '#core/time/durations'
import { box, button, chest, dialog, farmImage, farmland, holder, img, silhouette, txt, view } from '#view'
import { MAX_IDLE_SEC } from '../farmRules'

const harvest = farmland(540, 210, 100, () => chest(340, 56, 150, { open: true }))

export default view('farmAfkAwardPanel',
  dialog('庄园产出', 620, 690, {},
    img('harvest', harvest).at(40, 64),
    farmImage('farmImg', 282, 1).at(90, 64),
    txt('descLabel', `占领庄园期间持续产出，最多累计${MAX_IDLE_SEC / HOUR_SEC}小时`, 'body', 540).cx().top(288),
    img('', 'hollow', 540, 210).at(40, 330),
    txt('timeLabel', '', 'good', 500).font({ size: 25 }).cx().top(346),
    holder('cell1', 117).at(170, 398),
    holder('cell2', 117).at(333, 398),
    box('noAwardLabel', 500, 166,
      img('picture', silhouette('basket', 116)).cx(),
      txt('label', '暂无产出，稍后再来看看吧', 'name', 500).top(126),
    ).cx().top(350),
    button('btn1', 'blue', '加速', 210).at(60, 570),
    button('btn2', 'green', '领取', 260, 'large').at(300, 558)))
