import {
  box, btn, bubble, button, HUES, img, itemPlace, letters, list, money, photo, picture, priceTag, QUALITIES, rect, rich, rowsOf,
  series, shelves, stall, surface, txt, view,
} from '#view'

const item = box('', 342, 158,
  img('bg', 'card_paper', 334, 150).at(4, 4),
  itemPlace('gridPos', 116, { icon: 'crystal', quality: 3, count: '50' }).at(16, 20),
  rich('nameLabel', '', 194, 'name', 29).font({ size: 21 }).at(138, 20).sample('进阶石<br/>今日限购 3/3'),
  img('', 'btn_yellow_s', 182, 54).at(142, 86),
  priceTag(170).at(148, 88),
  img('discount', 'burst', 62, 62).at(0, 0),
  box('soldOut', 334, 150,
    img('', 'cells_zhezhao', 334, 148),
    img('', picture(170, 60, () => letters('已售罄', 85, 44, 36, 'cream', 0))).as('soldOut').at(144, 76),
  ).at(4, 4).hide())

const sign = (hue: 'wood' | 'yellow') => ({ ...surface.button(hue, 56, 180), slice: undefined })
const subTab = <const Name extends string>(name: Name, text: string) =>
  btn(name, 180, 60,
    img('bg', 'btn_wood', 180, 60),
    txt('label', text, 'heading', 170).font({ size: 25, out: '#7a3a14' }).at(5, 10),
  ).hide()

const RELICS = [
  ['scroll-unfurled', 'paper'], ['crystal-ball', 'violet'], ['potion-ball', 'ruby'], ['skeleton-key', 'gold']] as const

export default view('totalShopPanel',
  box('', 720, 1280,
    img('bg', 'resources/ui/totalShopPanel/totalShopPanel-shelves.jpg', 720, 1600),
    box('top', 720, 380,
      img('stall', 'toumingtuceng', 720, 380),
      img('role', 'toumingtuceng', 320, 260).at(396, 120)),
    box('layer6', 300, 104,
      img('', bubble(300, 104)).as('bubble'),
      txt('label', '', 'name', 270).font({ size: 23 }).at(15, 26).sample('来看看今天的新货！'),
    ).at(140, 186).hide(),
    img('', picture(720, 12, () => rect(0, 0, 720, 12, 0, '#1a0606', { opacity: 0.35 }))).as('shadow').top(456),
    img('counter', 'foot', 720, 92).top(366),
    money('moneyPos').at(14, 396),
    box('layer1', 150, 54,
      button('btn', 'blue', '自动购买', 150, 'small'),
      img('mask', 'cells_zhezhao', 148, 52).at(1, 0),
    ).at(196, 392).hide(),
    box('layer2', 356, 54,
      txt('timeLabel', '', 'hud', 180, 'right').at(0, 13).sample('08:15:30'),
      button('btn', 'green', '免费刷新', 166, 'small').right(0),
    ).at(350, 392).hide(),
    series(3, 5, i => box(`layer${i}`, 0, 0).hide()),
    subTab('layer7', '英勇商店').at(336, 388),
    subTab('layer8', '庄园商店').at(526, 388),
    list('itemList', 684, 648, rowsOf('totalShopPanel', 'item', [{}, {}, {}, {}, {}, {}], { cols: 2, gap: [0, 0] })).at(18, 464)
      .pin({ top: 464, bottom: 168 }),
    txt('tipLabel', '', 'hud', 680).font({ size: 19, color: '#ffe9bf' }).at(20, 1118).follow('bottom')),
  {
    rows: { item },
    pictures: { btn_xinshangdianlipai: sign('wood'), btn_xinshangdianlipailiang: sign('yellow') },
    // By shop id
    loose: {
      'shelves.jpg': shelves(),
      'stall1.jpg': stall('杂货店', HUES.red,
        [['swap-bag', 'leather'], ['potion-ball', 'sky'], ['shiny-apple', 'ruby'], ['barrel', 'wood']],
        () => photo(20144, 'full', 380, 84, 350, 316)),
      'stall4.jpg': stall('神殿商店', HUES.blue,
        [['amphora', 'copper'], ['diamond-ring', 'gold'], ['hourglass', 'sky'], ['ankh', 'gold']],
        () => photo(20124, 'full', 380, 84, 350, 316)),
      'stall5.jpg': stall('英勇商店', QUALITIES[4],
        [['broadsword', 'steel'], ['checked-shield', 'ruby'], ['trophy-cup', 'gold'], ['visored-helm', 'steel']],
        () => photo(20116, 'full', 380, 84, 350, 316)),
      'stall6.jpg': stall('星纹商店', ['#9aa0ff', '#4a4fc0', '#23236e'],
        [['falling-star', 'gold'], ['crystal-ball', 'violet'], ['moon', 'gold'], ['spell-book', 'sky']],
        () => photo(20136, 'full', 380, 84, 350, 316)),
      'stall7.jpg': stall('试炼商店', QUALITIES[5], RELICS),
      'stall8.jpg': stall('秘藏商店', ['#9af0dc', '#22a896', '#0c5a5c'], RELICS),
      'stall9.jpg': stall('珍宝商店', QUALITIES[3], RELICS),
      'stall12.jpg': stall('庄园商店', HUES.green,
        [['wheat', 'gold'], ['pumpkin', 'fire'], ['watering-can', 'steel'], ['carrot', 'fire']],
        () => photo(20135, 'full', 380, 84, 350, 316)),
      'stall13.jpg': stall('贵族商店', HUES.purple,
        [['crown', 'gold'], ['jeweled-chalice', 'gold'], ['gem-necklace', 'ruby'], ['scales', 'gold']],
        () => photo(20141, 'full', 380, 84, 350, 316)),
      'stall14.jpg': stall('积分商店', QUALITIES[7], [['present', 'ruby'], ['medal', 'gold'], ['ticket', 'sky'], ['present', 'leaf']],
        () => photo(20146, 'full', 380, 84, 350, 316)),
    },
  })
