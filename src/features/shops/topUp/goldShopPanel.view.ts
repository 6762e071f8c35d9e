import {
  box, chest, frames, gemHeap, HUES, img, list, object, picture, productCell, progress, rich, tabPage, view, vipBadge,
} from '#view'

const bag = (x: number, size: number) => object('swap-bag', 'violet', x, 142 - size, size)
/** Pictures of the products, from a single stone to a large heap. */
const HOARDS: readonly (() => string)[] = [
  () => gemHeap(95, 130, 1, 100),
  () => gemHeap(95, 134, 2, 74),
  () => gemHeap(95, 138, 3, 62),
  () => gemHeap(95, 140, 4, 54),
  () => bag(30, 130) + gemHeap(132, 144, 2, 50),
  () => bag(28, 134) + gemHeap(46, 144, 2, 46) + gemHeap(134, 144, 3, 44),
  () => chest(24, 4, 142) + gemHeap(136, 146, 2, 52),
  () => chest(22, 2, 146, { open: true }) + gemHeap(95, 72, 2, 46) + gemHeap(140, 146, 2, 50),
  () =>
    chest(18, 0, 154, { of: 'ruby', open: true }) + gemHeap(95, 74, 3, 42) + gemHeap(46, 148, 3, 36) + gemHeap(144, 148, 3, 36)]

/** Fills the space below the goods on a tall screen. On other screens the goods cover it. */
const treasury = picture(690, 300, () =>
  gemHeap(111, 284, 4, 62) + gemHeap(577, 284, 4, 62) + chest(246, 88, 196, { of: 'ruby', open: true }) + gemHeap(344, 176, 3, 50))

export default view('goldShopPanel',
  tabPage('钻石商城', { paper: false, scene: 'resources/ui/outPic/hallViolet.jpg' },
    box('vipLayer', 690, 132,
      img('', 'card_gold', 690, 128),
      vipBadge('levelLabel').at(14, 0),
      rich('nextLabel', '', 500, 'name', 34).at(166, 22),
      progress('bar', 'barLabel', 496).at(164, 70),
    ).at(15, 102),
    box('', 690, 300, img('treasury', treasury)).at(15, 846),
    list('itemList', 699, 930).cells({ cols: 3 }).at(10, 226)),
  { rows: { item: productCell(HUES.purple) }, pictures: frames('zuanshi', 1, 9, i => picture(190, 160, HOARDS[i - 1])) })
