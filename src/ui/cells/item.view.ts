import {
  amountChooser, box, btn, button, cellSkin, headPlace, heroes, img, items, list, money, pictureButton, series, skills, tabs, txt,
  view,
} from '#view'

// The icon cells of all screens, 146 x 146, and the small widgets that are placed into holders.

const stars = () => series(1, 5, i => img(`star${i}`, 'xingxing04', 28, 28).at(21 + (i - 1) * 19, 108))
const level = () => [
  img('levelBg', 'count_shade', 74, 26).at(60, 12),
  txt('levelLabel', '', 'num', 96, 'right').font({ size: 20 }).at(36, 10).sample('Lv.12')] as const
const picture = () => [
  img('icon', 'toumingtuceng', 114, 112).at(16, 16),
  img('mask', 'cells_zhezhao', 122, 120).at(12, 12).hide()] as const

const itemGrid = box('', 146, 146,
  img('bg', cellSkin(0), 146, 146),
  ...picture(),
  img('jia', 'jiahao', 83, 87).at(32, 28).hide(),
  img('fragBg', 'toumingtuceng', 44, 44).at(10, 10).hide(),
  img('frag', 'mark_fragment', 46, 46).at(4, 4).hide(),
  img('stageBg', 'count_shade', 116, 30).at(16, 106).hide(),
  stars(),
  ...level(),
  img('countBg', 'count_shade', 92, 28).at(42, 103),
  txt('countLabel', '', 'num', 118, 'right').font({ ow: 5 }).at(14, 103).sample('36'),
  img('maxBg', 'flag', 76, 32).at(2, 2).hide(),
  txt('maxLabel', '', 'num', 56).font({ size: 18 }).at(6, 4).hide(),
  img('zhanbiaozhi', 'mark_team', 52, 30).at(5, 1).hide(),
  box('heroCell', 47, 47).at(10, 88).hide(),
  img('gou', 'icon_gou', 100, 90).at(23, 22).hide())

const heroGrid = box('', 146, 146,
  img('bg', cellSkin(0), 146, 146),
  img('qualityImg', cellSkin(0), 146, 146),
  ...picture(),
  img('starBg', 'count_shade', 122, 34).at(12, 102),
  box('starLayer', 122, 30,
    series(1, 5, i => img(`star${i}`, 'xingxing01', 26, 26).at(9 + (i - 1) * 19, 1)),
  ).at(12, 106),
  ...level(),
  img('zhanbiaozhi', 'mark_team', 52, 30).at(-2, 70).hide(),
  img('gongming', 'mark_bond', 56, 56).at(45, 45).hide(),
  img('YXJNzhezhaoWJS', 'YXJNzhezhaoWJS', 52, 60).at(47, 42).hide(),
  img('gou', 'icon_gou', 78, 70).at(34, 38).hide())

const equipGrid = box('', 146, 146,
  img('bg', cellSkin(0), 146, 146),
  ...picture(),
  ...level())

const skillGrid = box('', 146, 146,
  img('bg', 'JNDKCG01', 146, 146),
  img('icon', 'toumingtuceng', 122, 122).at(12, 12),
  img('mask', 'cells_zhezhao', 126, 126).at(10, 10),
  txt('typeLabel', '', 'num', 130).font({ size: 24, color: '#ffe8b9', out: '#aa2323' }).at(8, 108).sample('主动'),
  img('YXJNzhezhaoWJS', 'YXJNzhezhaoWJS', 52, 60).at(47, 42))

const headItem = box('', 146, 146,
  img('touxiangBg', 'TXKD', 132, 132).at(7, 7),
  img('touxiang', 'toumingtuceng', 114, 114).at(16, 16),
  img('kuang', 'toumingtuceng', 146, 146))

const moneyItem = box('', 172, 44,
  img('bg', 'plate', 154, 36).at(18, 4),
  img('icon', 'toumingtuceng', 46, 46).at(0, -2).sample({ s: 'resources/ui/common/common/icon_baoshi.png' }),
  txt('moneyLabel', '', 'num', 92).at(44, 7).sample('9,880'),
  pictureButton('addBtn', 'plus', 36, 37).right(-2).top(4))

/** Text tab of most tab bars: one ground while it is in front, another behind. */
const commonBtn1 = btn('', 164, 74,
  img('bg1', 'tab_behind', 164, 52),
  img('bg2', 'tab_front', 164, 69).hide(),
  txt('label', '', 'tab', 148).cx().top(18).sample('标签'))

/** All cells in their states, for developers to look at. The game loads only the rows. */
const specimens = box('', 720, 1280,
  img('', 'frame', 712, 1272).at(4, 4),
  list('qualities', 640, 260,
    items([0, 1, 2, 3, 4, 5, 6, 7].map(quality => ({ icon: 'potionRed', quality, count: String(10 ** quality) })),
      { cols: 5, zoom: 0.82, gap: [8, 8] })).at(44, 40),
  list('states', 640, 260,
    items([
      { icon: 'key', quality: 4, ticked: true },
      { icon: 'gear/weapon5', quality: 4, level: 'Lv.85' },
      { icon: 'gear/artifact6', quality: 5, stars: 3 },
      { icon: 'gear/ring4', quality: 3 },
      { icon: 'gemRuby', quality: 5, level: 'Lv.9', count: '3' }], { cols: 5, zoom: 0.82, gap: [8, 8] })).at(44, 300),
  list('heroes', 640, 260,
    heroes([
      { role: 122, quality: 6, level: 'Lv.100', stars: 5, inTeam: true },
      { role: 131, quality: 5, level: 'Lv.84', stars: 4 },
      { role: 141, quality: 4, level: 'Lv.60', stars: 2, masked: true },
      { role: 123, quality: 3 },
      { role: 151, quality: 2, stars: 1 }], { zoom: 0.82 })).at(44, 436),
  list('skills', 640, 130,
    skills([
      { icon: 'meteor' },
      { icon: 'lion', type: '被动' },
      { icon: 'holyShield', locked: true },
      { icon: 'thunder' },
      { icon: 'roots', type: '被动' }], { zoom: 0.82 })).at(44, 572),
  headPlace('head', 120, 131).at(44, 712),
  headPlace('head2', 120, 116).at(176, 712),
  money('money').at(320, 720),
  money('money2', 'icon_jinbi', '128.6万').at(510, 720),
  list('tabs', 620, 80, tabs(['礼包', '材料', '碎片'], 1)).at(50, 860),
  button('green', 'green', '升级', 190).at(44, 960),
  button('yellow', 'yellow', '购买', 190).at(264, 960),
  button('blue', 'blue', '取消', 190).at(484, 960),
  button('purple', 'purple', '皮肤', 190).at(44, 1044),
  button('wood', 'wood', '重置', 190).at(264, 1044),
  button('grey', 'grey', '已领取', 190).at(484, 1044),
  amountChooser('amount').at(90, 1140))

export default view('item',
  specimens,
  { rows: { itemGrid, heroGrid, equipGrid, skillGrid, headItem, moneyItem, commonBtn1 } })
