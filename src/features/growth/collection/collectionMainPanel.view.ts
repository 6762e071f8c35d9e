/*
 * Draws the four shelves, their twelve cells, the suit plates and the two tabs at the bottom.
 * Positions come from the shelf number, and the node names carry the same numbers that the panel's
 * code uses to reach them. Cells start with an empty niche named quality0; the niches for
 * qualities 4 and 5 are supplied beside the layout, and the code swaps them by name.
 */
import {
  box, button, circle, foot, GILT, HUES, INK, img, letters, linear, niche, page, picture, QUALITIES, rect, repeat, 
  type Shades, series,stroke, surface, titleInfo, txt, view, WOOD,
} from '#view'

const shelfTop = (shelf: number) => shelf * 258 - 136
/**
 * The brackets come first so that the board covers their upper ends.
 */
const shelf = picture(640, 74, () =>
  repeat(2, i => rect(50 + i * 510, 40, 30, 30, 8, linear(GILT), stroke(INK, 3))) +
    rect(14, 2, 612, 16, 4, linear('#ffe0a8 #dd9c58'), stroke(INK, 3)) +
    rect(2, 14, 636, 42, 8, linear(WOOD.join(' ')), stroke(INK, 3)) +
    repeat(2, i => circle(22 + i * 596, 35, 6, linear(GILT), stroke(INK, 2))))
const empty = niche(160, 180, ['#8a8294', '#564e66', '#2c2638'], '#e9edf2 #a9b4c2@0.5 #6c7788')
const tab = (caption: string, hue: Shades) =>
  picture(210, 70, () => surface.slab(2, 2, 206, 66, 22, hue) + letters(caption, 105, 43, 30, 'cream'))

export default view('collectionMainPanel',
  page('藏品', { paper: false, title: 'name', scene: 'resources/ui/outPic/collectionPanel-lianziquanlity5.png' },
    titleInfo('tipBtn', '藏品'),
    series(1, 4, i => img('', shelf).as('shelf').at(40, shelfTop(i) + 170)),
    series(1, 12, i => {
      // Cell 5 is the second on shelf 2: left is 90 + 1 * 190 = 280 and top is 2 * 258 - 136 =
      // 380.
      const [left, top] = [90 + ((i - 1) % 3) * 190, shelfTop(Math.ceil(i / 3))]
      return [
        img(`quanBg${i}`, empty).as('quality0').at(left, top),
        img(`quanImg${i}`, 'toumingtuceng', 128, 126).at(left + 16, top + 36),
      ]
    }),
    series(1, 4, i => [
      img('', 'plate', 220, 44).at(250, shelfTop(i) + 184),
      txt(`suitNameLabel${i}`, '', 'gold', 200).font({ size: 26 }).at(260, shelfTop(i) + 188),
      button(`lookBtn${i}`, 'blue', '查看', 116, 'small').at(522, shelfTop(i) + 181),
    ]),
    foot(
      box('tabs', 450, 70,
        img('liangtaigaoguang', 'glow', 240, 76).at(-15, -3),
        img('liangtaidi', 'tab_gold', 228, 84).at(-9, -7),
        img('tab1', tab('稀世藏品', HUES.red)),
        img('tab2', tab('珍贵藏品', HUES.yellow)).left(240),
      ).left(200))),
  { pictures: { quality4: niche(160, 180, QUALITIES[4]), quality5: niche(160, 180, QUALITIES[5]) } })
