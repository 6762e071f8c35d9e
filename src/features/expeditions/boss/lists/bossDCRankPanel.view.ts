import { bossDialogParts, bossRow, box, dialog, emptyRanking, list, playerRank, rankMedals, view } from '#view'

export default view('bossDCRankPanel',
  dialog('伤害排行', 640, 1010, bossDialogParts,
    box('own', 564, 125, bossRow(true, playerRank())).at(38, 64),
    list('content', 564, 772).cells({ gap: [0, 8] }).at(38, 202),
    emptyRanking().cx().top(400)),
  { rows: { itemLayer: bossRow(false, playerRank()) }, pictures: rankMedals() })
