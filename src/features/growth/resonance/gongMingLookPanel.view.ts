import {
  box, btn, button, dialog, holder, img, infoButton, medal, nightPlate, resonanceWaves, rich, series, txt, view,
} from '#view'

const item = box('', 300, 32, rich('descLbl', '', 300, 'name').font({ size: 24, valign: 'middle' }))

const effects = (card: 'card_paper' | 'card_green', caption: string, glyph: string) => [
  img('', card, 580, 184),
  img('', medal(glyph, 'gold', card === 'card_green' ? 'leaf' : 'night', 104)).as(glyph).at(66, 58),
  txt('', caption, 'name', 180).font({ size: 25, color: '#9a5a22' }).at(28, 12),
  holder('rows', 300, 120).at(242, 50),
]

export default view('gongMingLookPanel',
  dialog('英雄共鸣', 660, 940, { bg: 'Image22' },
    img('sky', nightPlate(580, 280, 6, () => resonanceWaves(160, 420, 152))).at(40, 66),
    img('', 'float_plate', 400, 48).at(130, 80),
    rich('heroNameLbl', '', 360, 'heading', 38).font({ size: 28, align: 'center' }).at(150, 84),
    img('', 'mark_bond', 80, 80).at(290, 176),
    series(1, 2, i => [
      img(`selectImg${i}`, 'jindutiaoxuanzhong', 141, 141).at(i * 260 - 130, 146),
      holder(`heroGridPos${i}`, 117).at(i * 260 - 118, 158),
      img('', 'plate', 118, 36).at(i * 260 - 119, 292),
      rich(`starLbl${i}`, '', 118, 'num').font({ align: 'center' }).at(i * 260 - 119, 293),
    ]),
    box('lianjiewupinkuang', 117, 117).at(142, 158).through(),
    infoButton('tipsBtn').at(556, 78),
    txt('titleLbl', '', 'name', 560).font({ color: '#9a5a22' }).at(50, 358),
    box('layer1', 580, 184,
      effects('card_paper', '当前效果', 'star-swirl'),
      rich('descLbl1', '', 320, 'name').font({ size: 24 }).at(242, 13),
    ).at(40, 402),
    box('layer2', 580, 184,
      effects('card_green', '下级效果', 'upgrade'),
      rich('descLbl2', '', 320, 'name').font({ size: 24 }).at(242, 13),
    ).at(40, 598),
    button('btn', 'green', '共鸣升星', 280, 'large').at(190, 802),
    btn('gongmingtujiananniu', 100, 108,
      img('btn', medal('book-cover', 'bone', 'violet', 80)).as('catalogue').left(10),
      txt('', '共鸣图鉴', 'hud', 100).top(76),
    ).at(54, 794)),
  { rows: { item } })
