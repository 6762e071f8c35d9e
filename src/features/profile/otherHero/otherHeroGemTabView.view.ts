import { button, cushion, gemCell, holder, img, otherHeroTab, series, txt, view } from '#view'

export default view('otherHeroGemTabView',
  otherHeroTab(img('cushion', cushion(648, 222, '#7a44c8', '#2c1668')).at(36, 842),
    series(1, 4, i => holder(`gem${i}`, 134).at(i * 154 - 92, 864)),
    series(1, 4, i => txt(`name${i}`, '', 'hud', 150).at(i * 154 - 100, 1008)),
    button('propertyBtn', 'blue', '宝石总属性', 264).cx().top(1080)),
  { rows: { gemItem: gemCell() } })
