import { box, duelResult, holder, img, plainObject, series, txt, view } from '#view'

export default view('arenaWinFailPanel',
  duelResult(440,
    series(1, 2, n => img(`scoreIcon${n}`, plainObject('laurels-trophy', 'gold', 40)).as('laurel').at(n === 1 ? 58 : 450, 714)),
    txt('keptLabel', '', 'hud', 300).font({ size: 30, color: '#a49688' }).at(14, 714),
    box('awardLayer', 720, 180,
      img('bg', 'float_plate', 420, 40).cx(),
      txt('titleLabel', '获得奖励', 'gold', 400).cx().top(4),
      holder('cellPos', 0).at(360, 50),
    ).top(776).hide(),
    txt('noticeLabel', '', 'hud', 680).font({ size: 30, color: '#a49688' }).cx().top(830)))
