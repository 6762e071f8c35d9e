import {
  box, btn, buttonCaption, dialog, HUES, type Hue, holder, img, list, loneCat, medal, nightPlate, picture, rich, series, surface,
  txt, view,
} from '#view'

const mark = (words: string, hue: Hue) =>
  picture(140, 50, () => surface.slab(2, 2, 136, 46, 16, HUES[hue]) + buttonCaption(words, 70, 32, 22, hue))

const item = box('', 600, 132,
  img('bg', 'card_white', 600, 132),
  holder('cellPos', 104).at(14, 12),
  txt('nameLabel', '', 'name', 200, 'left').at(134, 14),
  rich('descLabel', '', 290, 'small', 28).font({ size: 20 }).at(134, 56),
  txt('caption', '佩戴', 'small', 48, 'left').font({ size: 21 }).at(440, 19),
  txt('countLabel', '', 'good', 70, 'right').at(484, 18),
  txt('limitLabel', '', 'body', 36, 'left').font({ bold: true }).at(555, 18),
  img('mark', mark('点击佩戴', 'green')).as('XWTHJMdjcd').right(18).top(62))

const FILTERS = [medal('star-swirl', 'bone', 'night', 56), ...[1, 2, 3].map(kind => `starPatterns/XCTHJMlxtb0${kind}` as const)]

export default view('starPatternEquipReplacePanel',
  dialog('选择星纹', 680, 1080, {},
    img('', nightPlate(600, 302, 9)).as('sky').at(40, 64),
    holder('heroPos', 124).at(68, 130),
    txt('starLabel', '', 'gold', 124).at(68, 262),
    series(1, 6, place => holder(`starItem${place}`, 110, 131).at(222 + ((place - 1) % 3) * 138, place > 3 ? 218 : 80)),
    series(0, 3, kind =>
      btn(`selectImg${kind}`, 56, 56,
        img('btn', FILTERS[kind], 56, 56).as('allKinds'),
      ).at(52 + kind * 76, 382)),
    img('selectMark', 'jindutiaoxuanzhong', 70, 70).at(45, 375),
    txt('goBagLabel', '前往图鉴激活 >', 'good', 200, 'right').font({ size: 24 }).right(48).top(394),
    list('itemList', 600, 586).cells({ gap: [0, 8] }).at(40, 454),
    loneCat('emptyLayer', '暂无可佩戴的星纹').cx().top(585)),
  { rows: { item }, pictures: { XWTHJMcdz: mark('点击卸下', 'wood'), XWTHJMyctm: mark('替换同组', 'blue') } })
