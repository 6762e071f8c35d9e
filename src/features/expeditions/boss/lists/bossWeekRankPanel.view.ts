import {
  bossDialogParts, bossRow, box, clubRank, dialog, emptyRanking, holder, list, playerRank, rankMedals, tabRail, view,
} from '#view'

const rows = () => list('content', 564, 692).cells({ gap: [0, 8] }).top(138)

export default view('bossWeekRankPanel',
  dialog('每周排行', 640, 1010, bossDialogParts,
    tabRail(564).at(38, 113),
    holder('tabPos', 336, 72).at(52, 64),
    box('personalLayer', 564, 830, box('own', 564, 125, bossRow(true, playerRank())), rows()).at(38, 144),
    box('clubLayer', 564, 830, box('own', 564, 125, bossRow(true, clubRank())), rows()).at(38, 144).hide(),
    emptyRanking().cx().top(440)),
  {
    rows: { personalItemLayer: bossRow(false, playerRank()), clubItemLayer: bossRow(false, clubRank()) },
    pictures: rankMedals(),
  })
