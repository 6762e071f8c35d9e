import {
  box, chest, frames, HUES, img, letters, list, object, photo, picture, poster, productCell, repeat, rich, symbol, tabPage, txt,
  view,
} from '#view'

/** Vouchers arranged like a hand of cards. */
const fan = (count: number, x: number, y: number, size: number) =>
  repeat(count, i => {
    const turn = i - (count - 1) / 2
    return object('ticket', i % 2 ? 'fire' : 'gold', x + turn * 17, y + Math.abs(turn) * 4, size, { rotate: turn * 16 - 12 })
  })

/** Fills the space below the goods on a tall screen. On other screens the goods cover it. */
const stock = picture(680, 290, () =>
  fan(5, 56, 150, 100) + fan(5, 522, 150, 100) + chest(241, 76, 196, { of: 'leaf', open: true }) + fan(3, 299, 66, 80))

export default view('daiBiPanel',
  tabPage('代币商城', { paper: false, scene: 'resources/ui/outPic/hallGreen.jpg' },
    img('banner',
      poster(680, 240, HUES.green, () =>
        fan(3, 352, 132, 96) + photo(20134, 'full', 420, 4, 260, 236) + letters('代币特惠', 190, 104, 72, 'gold'))).at(20, 126),
    img('', 'photo_frame', 692, 250).at(14, 121),
    txt('', '一券抵一元，礼包随心购', 'heading').font({ size: 26, out: '#1d5a12' }).at(58, 264),
    box('', 680, 290, img('stock', stock)).at(20, 712),
    list('itemList', 699, 630).cells({ cols: 3 }).at(10, 378),
    img('', 'plate', 690, 124).at(15, 1012),
    rich('descLabel', '', 646, 'hud', 32).font({ size: 21 }).at(38, 1026)),
  {
    rows: { item: productCell(HUES.green) },
    pictures: {
      ...frames('daibijuan0', 1, 5, i => picture(190, 160, () => fan(i, 43, 20, 104))),
      ZSSCJB01: symbol.burstWith('首充'),
      ZSSCJB03: symbol.burstWith('三倍'),
    },
  })
