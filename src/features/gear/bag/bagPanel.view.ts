import { box, btn, button, dot, holder, img, list, loneCat, money, page, paleHills, rich, strip, txt, view } from '#view'

/** An item with its name below, as the grid shows it four in a row. */
const bagItem = box('', 146, 176,
  holder('cell', 146),
  img('nameBg', 'chip', 154, 28).at(-4, 147),
  txt('nameLabel', '', 'small', 146).font({ bold: true }).at(0, 148),
  img('selectImg', 'jindutiaoxuanzhong', 154, 152).at(-4, -5).hide(),
  dot(-4, -4))

/** Narrow, so that all eight tabs are visible. */
const tabItem = btn('', 83, 72,
  img('bg1', 'tab_behind', 83, 52),
  img('bg2', 'tab_front', 83, 69).hide(),
  txt('label', '', 'tab', 72).font({ size: 24 }).cx().top(16))

const hills = <const Name extends string>(name: Name) => img(name, paleHills(656, 210, '#e6cb98')).as('hills').hide()

export default view('bagPanel',
  page('背包', { tabs: true },
    money('moneyPos1').right(210).top(20),
    money('moneyPos2').right(20).top(20),
    strip('btnList', 664, 72).at(28, 120),
    hills('emptyHills').at(32, 948).follow('bottom'),
    list('listview', 634, 684).cells({ cols: 4, gap: [12, 8] }).at(44, 202).pin({ top: 202, bottom: 394 }),
    box('infoLayer', 644, 252,
      // Visible below a short list.
      hills('hills').at(-6, -210),
      img('infoBg', 'card_white', 644, 252),
      holder('cell', 146).at(20, 22),
      txt('nameLabel', '', 'name', 300, 'left').font({ size: 28 }).at(186, 22),
      txt('countLabel', '', 'name', 150, 'right').font({ size: 21, color: '#a0703f' }).right(24).top(28),
      img('', 'ruler', 430, 6).at(186, 66),
      rich('descLabel', '', 430).size(430, 96).at(186, 76),
      button('useBtn', 'green', '使用', 220).right(22).bottom(10),
    ).at(38, 896).follow('bottom'),
    loneCat('noneLayer', '这里还空空如也').at(90, 470).follow('middle')),
  { rows: { bagItem, tabItem } })
