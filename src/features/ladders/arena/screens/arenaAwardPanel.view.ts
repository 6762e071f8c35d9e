import { rankAwardPage, rankAwardRow, rankMedals, rankPlate, txt, view } from '#view'

export default view('arenaAwardPanel',
  rankAwardPage(10, 310, 118,
    rankPlate('rankLabel').at(12, 56),
    txt('noRankLabel', '未上榜', 'name', 112).at(6, 76),
    txt('noAwardLabel', '参加一场决斗即可获得排名奖励', 'body', 380).at(164, 80)),
  { rows: { itemView: rankAwardRow() }, pictures: rankMedals() })
