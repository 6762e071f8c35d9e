import { box, button, grid, holder, img, nightTile, propertyTile, series, starLayer, txt, view } from '#view'

/** Also used by the star tab, which shows a row of stars and a second line of properties instead of the skill. */
export default view('elfLevelTabView',
  box('', 720, 1280,
    starLayer('xingxingLayer', 40).cx().top(778),
    box('levelLayer', 720, 1280,
      img('', 'frame', 704, 320).at(8, 850),
      grid('', 3, 6, series(1, 6, i => propertyTile(i, 'propBg'))).at(42, 884),
      box('skillLayer', 636, 76,
        img('', 'hollow', 636, 76),
        holder('skillPos', 76).left(10),
        txt('skillName', '', 'name', 240, 'left').at(98, 20),
        txt('', '上阵后在战斗中自动释放', 'small', 280, 'right').font({ size: 21 }).right(20).top(24),
      ).at(42, 960),
      button('shangzhenbianji', 'blue', '编队', 140).at(44, 1056),
      txt('skillDes', '', 'small', 200).font({ size: 21 }).at(200, 1044),
      img('costBg', nightTile(196, 48)).at(202, 1080),
      img('icon', 'toumingtuceng', 44, 44).at(212, 1082),
      txt('countLabel', '', 'num', 132).font({ size: 23 }).at(258, 1088),
      button('leveBtn', 'green', '升级', 260, 'large').at(416, 1044),
    ).through(),
  ).through())
