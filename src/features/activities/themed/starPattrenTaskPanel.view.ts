import { activityPage, activityRow, box, slogan, view } from '#view'

export default view('starPattrenTaskPanel',
  box('', 720, 1280, activityPage('tinted', 'toumingtuceng', 790, slogan('完成任务，赢取丰厚奖励！'))),
  { rows: { item: activityRow('paper') } })
