import { box, changeArrow, changeRow, holder, img, resultBand, resultScreen, txt, view } from '#view'

const upProItem = box('', 560, 50,
  changeRow('shengming'),
  changeArrow('arrowIcon1'),
  img('arrowIcon2', 'small_arrow', 34, 24).at(356, 13).hide())

export default view('heroUpStagePanel',
  resultScreen('进阶成功', 640,
    holder('role', 320, 340).at(200, 308),
    img('band', resultBand('won'), 720, 404).top(728),
    box('middleLayer', 546, 140,
      box('skillInfo', 112, 140,
        holder('skillLayer', 104).at(4, 4),
        txt('caption', '解锁技能', 'gold', 112).font({ size: 20 }).top(108),
      ).left(46),
      box('stageInfo', 300, 70,
        img('', 'plate', 300, 70),
        img('', 'jieshu', 48, 48).at(18, 11),
        txt('stage', '', 'gold', 220).font({ size: 34 }).at(66, 12),
      ).at(123, 35),
    ).at(87, 742),
    holder('propLayer', 560, 220).at(80, 892)),
  { rows: { upProItem } })
