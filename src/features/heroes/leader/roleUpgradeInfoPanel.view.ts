import { box, holder, img, offerButton, property, section, series, txt, view } from '#view'

const ICONS = ['gongji', 'shengming', 'fangyu'] as const

/** Lies over the stage and the paper of the leader's frame. */
export default view('roleUpgradeInfoPanel',
  box('', 720, 1280,
    holder('rolePos', 220, 360).at(250, 198),
    img('', 'ribbon', 340, 80).at(190, 574),
    txt('levelLabel', '', 'heading', 230).font({ size: 28 }).at(245, 586),
    img('', 'gongjidiejia', 40, 40).at(36, 688),
    txt('hurtLabel', '', 'name', 420, 'left').at(82, 691),
    series(0, 5, i =>
      box(`proItem${i}`, 318, 44, property('nameLabel', 'valueLabel', 318, ICONS[i % 3]))
        .at(i < 3 ? 36 : 366, 738 + (i % 3) * 48)),
    section('skillTitle', '主角技能').cx().top(888),
    series(1, 3, i => holder(`skillPos${i}`, 112).at(i * 160 - 16, 928)),
    offerButton('upBtn', 320).at(200, 1056),
    txt('juexingLabel', '', 'heading', 300).font({ color: '#fffef4', out: '#2b5322' }).at(210, 1078).hide(),
  ).through())
