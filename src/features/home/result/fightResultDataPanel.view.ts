import { bar, box, dialog, holder, img, list, row, series, txt, view, word } from '#view'

const KINDS = [['伤害', 'fill_red'], ['治疗', 'fill_green'], ['承伤', 'fill_blue']] as const

const bars = (x: number) =>
  series(1, 3, i =>
    box('', 162, 28,
      img('', 'bar', 162, 24).top(2),
      bar(`bar${i}`, KINDS[i - 1][1], 154, 16).at(4, 5),
      txt(`label${i}`, '', 'num', 150).font({ size: 19 }).at(6, 1),
    ).at(x, 31 * i - 20))

const infoItem = box('', 564, 114,
  box('infoLayer1', 280, 114,
    img('', 'card_blue', 280, 114),
    holder('heroPos1', 102).at(6, 5),
    bars(110)),
  box('infoLayer2', 280, 114,
    img('', 'card_red', 280, 114),
    holder('heroPos2', 102).at(172, 5),
    bars(8),
  ).left(284))

const elves = <const Name extends string>(name: Name) =>
  row(name, 4,
    series(0, 4, i => holder(`skill${i}`, 47)))

export default view('fightResultDataPanel',
  dialog('战斗统计', 644, 1010, { bg: 'panelBg' },
    box('wanjiaxinxi', 564, 184,
      img('', 'hollow', 564, 184),
      holder('headPos2', 112).at(8, 8),
      holder('headPos1', 112).at(444, 8),
      img('shengliwenzi', word('胜利', 30), 76, 45).at(131, 62),
      img('shibaiwenzi', word('失败', 30, 'silver'), 76, 45).at(362, 62),
      img('', word('VS', 40, 'red')).as('versus').cx().top(54),
      txt('nickLabel1', '', 'name', 152, 'left').font({ size: 21 }).at(128, 22),
      txt('nickLabel2', '', 'name', 152, 'right').font({ size: 21 }).at(284, 22),
      elves('jinengqu2').at(12, 128),
      elves('jinengqu1').at(301, 128),
    ).at(40, 64),
    row('', 34,
      KINDS.map(([name, fill]) =>
        row('', 8,
          img('', fill, 40, 16),
          txt('', name, 'body'))),
    ).cx().top(256),
    list('itemListView', 564, 676).cells({ gap: [0, 8] }).at(40, 294)),
  { rows: { infoItem } })
