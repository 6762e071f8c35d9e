/*
 * Lays out the collection tab: a banner with the level on top, a paper card with the bonus texts,
 * the quality filter, the grid of patterns and two buttons at the foot. The panel builds the
 * filter buttons' names from numbers, so those names must stay in step with its list of qualities.
 */
import {
  box, btn, button, cellSkin, holder, img, list, medal, nightPlate, paleHills, patternKind, picture, plainObject, rich, series,
  surface, tabPage, titleInfo, txt, view, zodiacWheel,
} from '#view'

/**
 * The cell of 132 is centred in the width of 140 and ends at 138, just above the name at 141.
 */
const item = btn('', 140, 176,
  holder('cellPos', 132).at(4, 6),
  patternKind('kindIcon', 42).at(-2, 0),
  txt('nameLabel', '', 'name', 140).font({ size: 23 }).top(141))

/**
 * Keeping the name as a literal type lets the view's type know each button by its own name.
 */
const quality = <const Name extends string>(name: Name, skin: Parameters<typeof img>[1]) =>
  btn(name, 60, 60,
    img('bg', skin, 60, 60).as(name),
    img('', plainObject('round-star', 'bone', 34, { ink: 2 })).as('filterStar').mid())

/** Background of the button for the eighth quality, since that quality uses the cell of the seventh. */
const highest = picture(60, 60, () => surface.slab(1, 1, 58, 58, 12, ['#9be8ff', '#b162f7', '#371070']))

/**
 * Filter buttons are 90 apart: q0 at 0, q3 at 90 and q8 at 540, which ends exactly at the box's
 * 600. In the list, four cells of 140 and three gaps of 24 fill the 632.
 */
export default view('starPatternTabView',
  tabPage('星纹图鉴', { paper: false, scene: 'resources/ui/starPatternChouJiangTabView/starPatternChouJiangTabView-observatory.jpg' },
    box('detailArea', 624, 432).at(48, 118),
    img('', nightPlate(688, 390, 8, () => zodiacWheel(344, 122, 108))).as('banner').at(16, 116),
    txt('levelCaption', '图鉴等级', 'hud', 140).at(290, 196),
    txt('levelLabel', '', 'gold', 150).font({ size: 38 }).at(285, 222),
    titleInfo('ruleBtn', '星纹图鉴'),
    button('detailBtn', 'blue', '属性详情', 140, 'small').right(38).top(136),
    img('', 'card_paper', 660, 132).at(30, 350),
    rich('propLabel', '', 628, 'body', 30).font({ bold: true }).at(46, 356),
    rich('exPropLabel', '', 628, 'body', 26).font({ size: 19 }).at(46, 387),
    img('listBg', 'frame_plain', 704, 660).at(8, 486).pin({ top: 486, bottom: 134 }),
    img('hills', paleHills(664, 210, '#e6cb98')).as('hills').at(28, 909).follow('bottom').hide(),
    box('filter', 600, 60,
      btn('q0', 60, 60,
        img('bg', medal('star-swirl', 'bone', 'night', 60)).as('q0')),
      series(3, 8, q => quality(`q${q}`, q === 8 ? highest : cellSkin(q)).left((q - 2) * 90)),
      img('frame', 'jindutiaoxuanzhong', 74, 74).at(-7, -7),
    ).at(60, 522),
    list('itemList', 632, 424).cells({ cols: 4, gap: [24, 8] }).at(44, 598).pin({ top: 598, bottom: 258 }),
    button('heroBtn', 'blue', '前往佩戴', 200).at(130, 1034).follow('bottom'),
    button('oneKeyBtn', 'green', '一键升星', 200).at(390, 1034).follow('bottom')),
  { rows: { item } })
