import { bossDialogParts, box, dialog, holder, list, ownRange, rangeRow, rankMedals, rowsOf, tabRail, tierRow, view } from '#view'

const rows = (row: string) => rowsOf('bossWeekAeardPanel', row, [{}, {}, {}], { gap: [0, 8] })

export default view('bossWeekAeardPanel',
  dialog('每周奖励', 640, 1010, bossDialogParts,
    tabRail(564).at(38, 113),
    holder('btnPos', 500, 72).at(52, 64),
    list('clubContent', 564, 830, rows('clubAwardLayer')).at(38, 144),
    box('awardLayer', 564, 830,
      list('content', 564, 694, rows('dayAwardLayer')),
      box('own', 564, 125, ownRange()).top(705),
    ).at(38, 144).hide()),
  { rows: { clubAwardLayer: tierRow(), dayAwardLayer: rangeRow() }, pictures: rankMedals() })
