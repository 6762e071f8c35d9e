/*
 * Lays out the list of custom packs and its row, which has cells for up to three places.
 * MadeGiftTabView finds the nodes by these names.
 */
import {
  box, holder, img, letters, list, money, packButton, packCard, photo, poster, present, rich, series, tabBanner, tabPage,
  timePlate, txt, view,
} from '#view'

/**
 * The cells start every 146 pixels and are 88 wide, so each plus mark sits in a gap: the first gap
 * runs from 88 to 146, its mark from 92 to 142. The well is 410 wide for three places, and WELL in
 * MadeGiftTabView uses the same step.
 */
const item = packCard(691, 180, 50,
  img('well', 'hollow', 410, 112).at(44, 50),
  box('awardLayer', 390, 88,
    series(1, 3, i => holder(`gridPos${i}`, 88).left((i - 1) * 146)),
    series(1, 2, i => txt(`jia${i}`, '+', 'gold', 50).font({ size: 44 }).at(i * 146 - 54, 12)),
  ).at(59, 62),
  rich('limitLabel', '', 176, 'small').font({ size: 21, bold: true, align: 'center' }).at(478, 30),
  packButton().at(482, 72))

const workshop = poster(624, 230, ['#ffe1f6', '#b162f7', '#43157a'],
  () => photo(20145, 'full', 370, 4, 274, 245) + present(330, 140, 84, 'leaf', -10) + present(560, 164, 64, 'gold', 10) +
    letters('定制礼包', 170, 86, 66, 'gold'))

export default view('madeGiftPanel',
  tabPage('定制礼包', { scene: 'resources/ui/outPic/hallViolet.jpg' },
    box('topLayer', 360, 44,
      box('moneyPos', 360, 44, money('gold'), money('copper').left(180)),
    ).at(352, 22),
    tabBanner(workshop, '想要什么 由你来选', 250),
    timePlate('timeLbl').at(76, 298),
    list('itemList', 691, 720).at(14, 386)),
  { rows: { item } })
