import { box, button, cellSkin, heroHeader, holder, img, series, silhouette, txt, view } from '#view'

/** The slot of the artifact or a ring, beside the hero. */
const slot = <const Name extends string>(name: Name, glyph: string, caption: string) =>
  box(name, 108, 108,
    img('', cellSkin(0), 108, 108),
    img('shadow', silhouette(glyph, 76)).as(glyph).at(16, 14),
    img('', 'plus', 34, 34).at(68, 66),
    holder('cell', 108),
    txt('', caption, 'hud', 108).font({ size: 21 }).top(106))

/** Lies over the hero's frame. */
export default view('heroEquipTabView',
  box('', 720, 1280,
    slot('artifact', 'winged-scepter', '神器').at(20, 400),
    slot('ring1', 'diamond-ring', '戒指').at(592, 250),
    slot('ring2', 'diamond-ring', '戒指').at(592, 400),
    box('upView', 704, 460,
      box('blank', 704, 350).top(104),
      heroHeader(),
      img('', 'hollow', 648, 186).at(28, 106),
      series(1, 4, i => holder(`equip${i}`, 128).at(i * 156 - 102, 120)),
      series(1, 4, i => txt(`name${i}`, '', 'name', 150).font({ size: 22 }).at(i * 156 - 113, 254)),
      txt('hintLabel', '选中一件装备可单独升级', 'small', 400).font({ size: 21 }).cx().top(310),
      box('costLayer', 320, 46,
        img('', 'chip', 320, 44),
        img('costIcon', 'toumingtuceng', 42, 42).at(58, 1),
        txt('costLabel', '', 'name', 204, 'left').font({ size: 24 }).at(108, 6),
      ).cx().top(302).hide(),
      button('resetBtn', 'wood', '重置', 140).at(34, 364),
      button('upgradeBtn', 'green', '', 300, 'large').cx().top(354),
    ).at(8, 708).through(),
  ).through())
