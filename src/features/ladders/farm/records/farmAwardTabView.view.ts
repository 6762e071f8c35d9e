import { rankAwardPage, rankAwardRow, rankMedals, rankPlate, txt, view } from '#view'

export default view('farmAwardTabView',
  rankAwardPage(6, 380, 118,
    rankPlate('rankLabel').at(12, 56),
    txt('rangeLabel', '', 'name', 112).at(6, 76),
    txt('noLabel', '暂无公会排名', 'name', 540).cx().top(76)),
  { rows: { item: rankAwardRow() }, pictures: rankMedals() })
