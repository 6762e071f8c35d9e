import { bossDialogParts, box, dialog, holder, list, ownRange, rangeRow, rankMedals, tabRail, tierRow, view } from '#view'

export default view('bossWeekAeardPanel',
  dialog('每周奖励', 640, 1010, bossDialogParts,
    tabRail(564).at(38, 113),
    holder('btnPos', 500, 72).at(52, 64),
    list('clubContent', 564, 830).cells({ gap: [0, 8] }).at(38, 144),
    box('awardLayer', 564, 830,
      list('content', 564, 694).cells({ gap: [0, 8] }),
      box('own', 564, 125, ownRange()).top(705),
    ).at(38, 144).hide()),
  { rows: { clubAwardLayer: tierRow(), dayAwardLayer: rangeRow() }, pictures: rankMedals() })
