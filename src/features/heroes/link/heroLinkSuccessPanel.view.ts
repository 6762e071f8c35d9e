import { box, type CommonPicture, holder, img, resultBand, resultScreen, txt, view } from '#view'

const shared = <const Name extends string>(name: Name, top: number, icon: CommonPicture, label: string) =>
  box(name, 432, 50,
    img('', 'plate', 432, 50),
    img('', icon, 38, 38).at(16, 6),
    txt('', label, 'num', 160, 'left').font({ size: 23 }).at(62, 9),
    txt('valueLabel', '', 'num', 160, 'right').font({ size: 25, color: '#b6f55a' }).right(24).top(8),
  ).at(144, top)

export default view('heroLinkSuccessPanel',
  resultScreen('契约达成', 640,
    box('rolePos', 380, 400).at(170, 261),
    img('band', resultBand('won'), 720, 356).top(718),
    holder('cell1', 132).at(156, 745),
    img('', 'mark_bond', 84, 84).at(314, 769),
    img('lock', 'YXJNzhezhaoWJS', 40, 47).at(336, 820).hide(),
    holder('cell2', 132).at(424, 745),
    box('rows', 720, 110,
      shared('row1', 0, 'dengji', '共享等级'),
      shared('row2', 55, 'xingshu', '共享星级'),
    ).top(920)))
