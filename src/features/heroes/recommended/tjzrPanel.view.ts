import { banner, box, group, holder, img, letters, list, page, paleHills, photo, picture, rich, symbol, txt, view } from '#view'

const tjHeroGrid = box('', 117, 124,
  holder('gridPos', 117).top(-18),
  img('career', 'icon_zhanshi', 34, 34).at(-2, -18),
  img('hexinwenzi', symbol.tag('核心', 'red')).right(-6).top(-20),
  txt('nameLabel', '', 'name', 117).font({ size: 21 }).top(95))

const down = symbol.smallArrow()
const up = picture(28, 20, () => group('rotate(180 14 10)', down.svg()))

const item = box('', 679, 208,
  img('bg', 'card_white', 679, 193),
  txt('nameLbl', '', 'name', 500, 'left').font({ size: 25 }).at(28, 6),
  img('xiaojiantouxia', down, 39, 28).at(616, 8),
  img('xiaojiantoushang', up, 39, 28).at(616, 8).hide(),
  rich('descLbl', '', 620).at(30, 197).hide(),
  // The panel sets this line's distance from the card's lower edge. Its box is as low as the text, to stay clear of the edge.
  txt('tipLbl', '', 'small', 620).font({ size: 18, valign: 'bottom' }).size(620, 18).left(30).hide())

export default view('tjzrPanel',
  page('推荐阵容', { paper: false, scene: 'resources/ui/outPic/baisebanjieditu.jpg' },
    img('poster',
      banner(679, 190, 'dusk', 21, () =>
        photo(20141, 'full', 300, 16, 210, 188) + photo(20131, 'full', 490, 16, 210, 188) +
          photo(20122, 'full', 376, 0, 246, 220) + letters('强者之路', 176, 100, 62, 'gold') +
          letters('点击阵容查看搭配思路', 176, 150, 25, 'cream'))).at(21, 116),
    img('', 'photo_frame', 687, 198).at(17, 112),
    img('', paleHills(752, 230, '#e6cb98')).as('hills').at(-16, 945).follow('bottom'),
    list('list', 679, 830).at(21, 318).pin({ top: 318, bottom: 132 }),
    txt('noneLabel', '当前进度暂无推荐阵容', 'name', 400).cx().top(640).follow('middle').hide()),
  { rows: { item, tjHeroGrid } })
