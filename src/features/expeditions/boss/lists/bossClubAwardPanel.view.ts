import { awardCells, bossDialogParts, box, dialog, img, list, ownRange, rangeRow, rankMedals, txt, view } from '#view'

export default view('bossClubAwardPanel',
  dialog('公会首领奖励', 640, 1010, bossDialogParts,
    img('', 'hollow', 564, 118).at(38, 64),
    txt('killTitle', '击败奖励', 'name', 144).at(48, 104),
    awardCells('cellPos', 390).at(202, 78),
    list('content', 564, 644).cells({ gap: [0, 8] }).at(38, 194),
    box('own', 564, 125, ownRange()).at(38, 849)),
  { rows: { wardItemLayer: rangeRow() }, pictures: rankMedals() })
