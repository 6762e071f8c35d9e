/*
 * Describes the node trees of the icon cells and small widgets as data, one row for each kind.
 * Classes find the parts by name: `ItemGrid` builds `levelBg` and `levelLabel` from the stem
 * `level` and steps through `star1` to `star5`, so a part renamed here must be renamed there too.
 * Marks that start hidden wait for a setter to show them.
 */
import { box, btn, cellSkin, img, pictureButton, series, txt, view } from '#view'

// The icon cells of all screens, 146 x 146, and the small widgets that are placed into holders.

const stars = () => series(1, 5, i => img(`star${i}`, 'xingxing04', 28, 28).at(21 + (i - 1) * 19, 108))
/**
 * A function, so that each row gets parts of its own; `as const` keeps the type of each part at
 * its place in the list.
 */
const level = () => [
  img('levelBg', 'count_shade', 74, 26).at(60, 12),
  txt('levelLabel', '', 'num', 96, 'right').font({ size: 20 }).at(36, 10)] as const
const picture = () => [
  img('icon', 'toumingtuceng', 114, 112).at(16, 16),
  img('mask', 'cells_zhezhao', 122, 120).at(12, 12).hide()] as const

/**
 * Its stars are 28 wide but 19 apart, so neighbours overlap by 9: the first starts at 21 and the
 * fifth at 97.
 */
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
  txt('countLabel', '', 'num', 118, 'right').font({ ow: 5 }).at(14, 103),
  img('maxBg', 'flag', 76, 32).at(2, 2).hide(),
  txt('maxLabel', '', 'num', 56).font({ size: 18 }).at(6, 4).hide(),
  img('zhanbiaozhi', 'mark_team', 52, 30).at(5, 1).hide(),
  box('heroCell', 47, 47).at(10, 88).hide(),
  img('gou', 'icon_gou', 100, 90).at(23, 22).hide())

/**
 * The star layer lies at 12 and its first star at 9 within it, which makes 21, the same left edge
 * as in `itemGrid`.
 */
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

/**
 * Has its own icon and mask instead of `picture()`: both are larger, and the mask does not start
 * hidden.
 */
const skillGrid = box('', 146, 146,
  img('bg', 'JNDKCG01', 146, 146),
  img('icon', 'toumingtuceng', 122, 122).at(12, 12),
  img('mask', 'cells_zhezhao', 126, 126).at(10, 10),
  txt('typeLabel', '', 'num', 130).font({ size: 24, color: '#ffe8b9', out: '#aa2323' }).at(8, 108),
  img('YXJNzhezhaoWJS', 'YXJNzhezhaoWJS', 52, 60).at(47, 42))

const headItem = box('', 146, 146,
  img('touxiangBg', 'TXKD', 132, 132).at(7, 7),
  img('touxiang', 'toumingtuceng', 114, 114).at(16, 16),
  img('kuang', 'toumingtuceng', 146, 146))

const moneyItem = box('', 172, 44,
  img('bg', 'plate', 154, 36).at(18, 4),
  img('icon', 'toumingtuceng', 46, 46).at(0, -2),
  txt('moneyLabel', '', 'num', 92).at(44, 7),
  pictureButton('addBtn', 'plus', 36, 37).right(-2).top(4))

/** Text tab of most tab bars: one ground while it is in front, another behind. */
const commonBtn1 = btn('', 164, 74,
  img('bg1', 'tab_behind', 164, 52),
  img('bg2', 'tab_front', 164, 69).hide(),
  txt('label', '', 'tab', 148).cx().top(18))

/**
 * The keys matter to the types as well: `LevelGrid` asks `RowOf` for its parts by the key
 * `equipGrid`.
 */
export default view('item',
  // The game loads only the rows.
  box(''),
  { rows: { itemGrid, heroGrid, equipGrid, skillGrid, headItem, moneyItem, commonBtn1 } })
