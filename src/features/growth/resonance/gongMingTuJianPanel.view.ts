import { box, button, holder, img, list, nightPlate, page, resonanceWaves, rich, series, view } from '#view'

const item = box('', 652, 256,
  img('bg', nightPlate(652, 256, 4, () => resonanceWaves(112, 342, 140))),
  img('', 'float_plate', 400, 48).at(27, 14),
  rich('nameLbl', '', 360, 'gold', 38).font({ size: 29, align: 'center' }).at(47, 18),
  img('', 'mark_bond', 68, 68).at(193, 104),
  series(1, 2, i => [
    holder(`heroGridPos${i}`, 117).at(i * 230 - 176, 78),
    img('', 'plate', 118, 36).at(i * 230 - 177, 202),
    rich(`starLbl${i}`, '', 118, 'num').font({ align: 'center' }).at(i * 230 - 177, 203),
  ]),
  button('btn', 'green', '共鸣', 160).at(464, 100))

export default view('gongMingTuJianPanel',
  page('共鸣图鉴', { scene: 'resources/ui/outPic/hallViolet.jpg' },
    list('listView', 652, 1004).cells({ gap: [0, 22] }).at(34, 150)),
  { rows: { item } })
