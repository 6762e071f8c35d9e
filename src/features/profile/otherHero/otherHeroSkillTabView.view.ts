import { button, holder, img, otherHeroTab, section, series, txt, view } from '#view'

export default view('otherHeroSkillTabView',
  otherHeroTab(section('skillTitle', '技能').cx().top(842), img('', 'hollow', 648, 184).at(36, 882),
    series(1, 4, i => holder(`skillPos${i}`, 120).at(i * 156 - 90, 896)),
    series(1, 4, i => txt(`skillName${i}`, '', 'name', 150).font({ size: 22 }).at(i * 156 - 105, 1026)),
    button('talentBtn', 'blue', '天赋', 240).at(100, 1080), button('detailBtn', 'blue', '详细属性', 240).at(380, 1080)))
