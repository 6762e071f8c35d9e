import {
  box, btn, button, dot, img, itemPlace, items, list, loneCat, money, page, paleHills, rich, rowsOf, type Shown, strip, txt, view,
} from '#view'

/** An item with its name below, as the grid shows it four in a row. */
const bagItem = box('', 146, 176,
  itemPlace('cell', 146),
  img('nameBg', 'chip', 154, 28).at(-4, 147),
  txt('nameLabel', '', 'small', 146).font({ bold: true }).at(0, 148),
  img('selectImg', 'jindutiaoxuanzhong', 154, 152).at(-4, -5).hide(),
  dot(-4, -4))

/** Narrow, so that all eight tabs are visible. */
const tabItem = btn('', 83, 72,
  img('bg1', 'tab_behind', 83, 52),
  img('bg2', 'tab_front', 83, 69).hide(),
  txt('label', '', 'tab', 72).font({ size: 24 }).cx().top(16).sample('礼包'))

const bag: [name: string, color: string, item: Shown][] = [
  ['王室宝箱',   '#ce240e', { icon: 'chestRed',    quality: 5, count: '3' }],
  ['金币卷轴',   '#d45500', { icon: 'scroll',      quality: 4, count: '12' }],
  ['龙纹钥匙',   '#d45500', { icon: 'key',         quality: 4, count: '8' }],
  ['冰晶石',     '#d45500', { icon: 'gemSky',      quality: 4, count: '86' }],
  ['秘法之书',   '#aa33bc', { icon: 'bookViolet',  quality: 3, count: '24' }],
  ['龙蛋',       '#aa33bc', { icon: 'eggEaster',   quality: 3, count: '2' }],
  ['旅行背包',   '#aa33bc', { icon: 'knapsack',    quality: 3, count: '15' }],
  ['清泉药水',   '#aa33bc', { icon: 'potionBlue',  quality: 3, count: '60' }],
  ['翡翠之心',   '#186e8a', { icon: 'crystal',     quality: 2, count: '128' }],
  ['锻造铁砧',   '#186e8a', { icon: 'anvil',       quality: 2, count: '7' }],
  ['烤兽腿',     '#186e8a', { icon: 'meat',        quality: 2, count: '240' }],
  ['青鸟羽毛',   '#186e8a', { icon: 'feather',     quality: 2, count: '33' }],
  ['嫩芽',       '#44790b', { icon: 'sprout',      quality: 1, count: '512' }],
  ['木材',       '#44790b', { icon: 'woodPile',    quality: 1, count: '999' }],
  ['矿石',       '#44790b', { icon: 'ore',         quality: 1, count: '640' }],
  ['红苹果',     '#44790b', { icon: 'apple',       quality: 1, count: '77' }]]

const hills = <const Name extends string>(name: Name) => img(name, paleHills(656, 210, '#e6cb98')).as('hills')

export default view('bagPanel',
  page('背包', { tabs: true },
    money('moneyPos1', 'icon_jinbi', '128.6万').right(210).top(20),
    money('moneyPos2', 'icon_baoshi', '9,880').right(20).top(20),
    strip('btnList', 664, 72).at(28, 120),
    hills('hills').at(32, 686).follow('bottom').hide(),
    hills('emptyHills').at(32, 948).follow('bottom').hide(),
    list('listview', 634, 684,
      rowsOf('bagPanel', 'bagItem',
        bag.map(([name, color, item], i) => ({
          cell: { fill: items([item]) },
          nameLabel: { t: name, f: { size: 20, color, bold: true, align: 'center' } },
          dot: { visible: i === 0 },
          selectImg: { visible: i === 0 },
        })), { cols: 4, gap: [12, 8] })).at(44, 202)
      .pin({ top: 202, bottom: 394 }),
    box('infoLayer', 644, 252,
      img('infoBg', 'card_white', 644, 252),
      itemPlace('cell', 146, { icon: 'chestRed', quality: 5 }).at(20, 22),
      txt('nameLabel', '', 'name', 300, 'left').font({ size: 28 }).at(186, 22)
        .sample({ t: '王室宝箱', f: { size: 28, color: '#ce240e', bold: true } }),
      txt('countLabel', '', 'name', 150, 'right').font({ size: 21, color: '#a0703f' }).right(24).top(28).sample('拥有：3'),
      img('', 'ruler', 430, 6).at(186, 66),
      rich('descLabel', '', 430).size(430, 96).at(186, 76)
        .sample('打开后可从三件<font color=#d45500>橙色装备</font>中任选一件，并有机会得到<font color=#ce240e>红色英雄碎片</font>。'),
      button('useBtn', 'green', '使用', 220).right(22).bottom(10),
    ).at(38, 896).follow('bottom'),
    loneCat('noneLayer', '这里还空空如也').at(90, 470).follow('middle')),
  { rows: { bagItem, tabItem } })
