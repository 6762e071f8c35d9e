import { box, cellSkin, holder, img, otherHeroTab, series, silhouette, txt, view } from '#view'

const slot = <const Name extends string>(name: Name, glyph: string, caption: string) =>
  box(name, 210, 124,
    img('', 'card_white', 210, 124),
    img('', cellSkin(0), 100, 100).at(12, 11),
    img('', silhouette(glyph, 70)).as(glyph).at(27, 25),
    holder('cell', 100).at(12, 11),
    txt('caption', caption, 'name', 84).font({ size: 24 }).at(116, 28),
    txt('stateLabel', '', 'small', 84).at(116, 64))

export default view('otherHeroEquipTabView',
  otherHeroTab(img('', 'hollow', 648, 180).at(36, 840),
    series(1, 4, i => holder(`equip${i}`, 124).at(i * 156 - 92, 852)),
    series(1, 4, i => txt(`name${i}`, '', 'name', 150).font({ size: 22 }).at(i * 156 - 105, 982)),
    slot('artifact', 'winged-scepter', '神器').at(36, 1030), slot('ring1', 'diamond-ring', '戒指').at(255, 1030),
    slot('ring2', 'diamond-ring', '戒指').at(474, 1030)))
