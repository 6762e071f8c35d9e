import {
  box, gem, gemHeap, holder, img, medal, packButton, photo, picture, pictureButton, radiance, rich, section, series, strip,
  tabPage, txt, view, word,
} from '#view'

/** Light behind the poster, which grows with the screen; miner and gems stand at its foot. */
const cave = picture(632, 470, () => radiance(632, 470, 430, 290, ['#9af0dc', '#1f9a9a', '#123a6c']), { round: 18 })
const miner = picture(380, 350, () => photo(20163, 'full', 0, 0, 380, 350))
const heaps = picture(632, 360, () =>
  gemHeap(70, 366, 3, 76, 'ruby') + gemHeap(196, 364, 2, 70, 'leaf') +
    gemHeap(590, 368, 2, 66, 'violet') + gem(262, 310, 52, 'gold'), { round: 18 })

export default view('gemPerksPanel',
  tabPage('宝石特权', { scene: 'resources/ui/outPic/hallGreen.jpg', seam: 500 },
    img('', cave).as('cave').at(44, 148),
    box('', 632, 360, img('miner', miner).at(252, 0), img('', heaps).as('heaps')).at(44, 258),
    img('', word('宝石特权', 82)).as('title').at(56, 163),
    img('', 'photo_frame', 644, 480).at(38, 143),
    img('', 'plate', 244, 156).at(78, 292),
    txt('', '宝石秘境探索次数', 'hud').font({ size: 24 }).at(100, 304),
    txt('triesLabel', '', 'gold', 250).font({ size: 40 }).at(75, 338),
    txt('', '解锁自动探宝', 'hud').font({ size: 24, color: '#b9ff6a' }).at(124, 402),
    pictureButton('heart', medal('hearts', 'pink', 'ruby', 76)).at(586, 160),
    section('payTitle', '购买立得').cx().top(634),
    img('', 'hollow', 636, 144).at(42, 674),
    strip('payList', 557, 120).cells({ gap: [23, 0], zoom: 0.8 }).at(82, 687),
    img('', 'card_gold', 636, 124).at(42, 830),
    txt('', '每日可领', 'name').at(66, 872),
    series(1, 2, i =>
      box(`daily${i}`, 170, 92,
        img('', 'chip', 130, 44).at(36, 24),
        holder('gridPos', 84).at(0, 4),
        txt('label', '', 'name', 80, 'left').at(90, 28),
      ).at(10 + i * 176, 844)),
    box('openLayer', 104, 104,
      img('', 'burst_green', 104, 104),
      rich('daysLabel', '', 80, 'num', 28).font({ size: 26, align: 'center' }).at(12, 24),
    ).at(556, 838).hide(),
    box('closeLayer', 110, 44,
      img('', 'plate', 110, 44),
      txt('label', '未激活', 'hud', 100).font({ size: 22 }).at(5, 7),
    ).at(552, 868),
    txt('tipLabel', '', 'body', 620).cx().top(964),
    packButton(320, true).cx().top(1008),
    box('infoTip', 400, 100,
      img('bg', 'card_white', 400, 100),
      rich('label', '', 356, 'body', 32).at(22, 20),
    ).at(262, 240).hide().allow('overlap', 'the tip lies over the poster')))
