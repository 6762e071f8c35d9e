import { bossDialogParts, dialog, list, tierRow, view } from '#view'

export default view('bossDayAwardPanel',
  dialog('伤害奖励', 640, 950, bossDialogParts,
    list('content', 564, 850).cells({ gap: [0, 8] }).at(38, 64)),
  { rows: { itemLayer: tierRow() } })
