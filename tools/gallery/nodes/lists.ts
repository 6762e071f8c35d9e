/*
 * Shows scroll panels with content that is longer than the panel, shorter, larger in both
 * directions, or scaled. Each panel is filled through its `content` and then scrolled to a fixed
 * offset, so that cut edges can be seen without touching anything.
 */
import { Node2D, ScrollPanel } from '#engine'
import { caption, image, type Pages, text } from './pieces'

export const LISTS: Pages = {
  lists(root) {
    caption(root, '竖向列表', 16, 4)
    // Rows are 100 high at steps of 104, which leaves a gap of 4. Children are placed relative to
    // the row, so only its index decides where it appears.
    const row = (parent: Node2D, index: number) => {
      const node = parent.addChild(new Node2D())
      node.setPosition(0, index * 104)
      node.setSize(430, 100)
      image(node, 'frame', 0, 0, 430, 98)
      image(node, 'icon_baoshi', 14, 14, 68, 68)
      text(node, `第${index + 1}关的奖励`, 100, 14, { size: 26, bold: true })
      text(node, '通关以后可以领取', 100, 54, { size: 20 })
      image(node, 'btn_green', 310, 24, 104, 50)
      text(node, '领取', 340, 34, { size: 22, color: '#fffef2', outline: '#1d5a1a', bold: true })
      return node
    }
    const list = root.addChild(new ScrollPanel())
    list.setPosition(16, 34)
    list.setSize(430, 600)
    for (let i = 0; i < 30; i++) row(list.content, i)
    // Comes after the rows, as the panel needs content to scroll over. At 250 the third row, from
    // 208 to 308, is cut by the upper edge.
    list.scrollTo(0, 250)
    const short = root.addChild(new ScrollPanel())
    caption(root, '不满一屏', 470, 4)
    short.setPosition(470, 34)
    short.setSize(230, 260)
    // The three pictures end at 2 * 76 + 68 = 220, inside the height of 260, so there is nothing
    // to scroll.
    for (let i = 0; i < 3; i++) image(short.content, 'btn_yellow', 10, i * 76, 210, 68)
    caption(root, '两个方向', 470, 310)
    const both = root.addChild(new ScrollPanel())
    both.direction = 'both'
    both.setPosition(470, 340)
    both.setSize(230, 294)
    image(both.content, 'resources/ui/outPic/arena.jpg', 0, 0, 720, 720)
    // With a picture of 720 by 720 the offsets can reach 490 and 426, so all four edges are cut
    // here.
    both.scrollTo(240, 200)
    caption(root, '横向', 16, 650)
    const across = root.addChild(new ScrollPanel())
    across.direction = 'horizontal'
    across.setPosition(16, 680)
    across.setSize(688, 120)
    for (let i = 0; i < 20; i++) image(across.content, i % 2 ? 'icon_jinbi' : 'icon_baoshi', i * 124, 4, 112, 112)
    across.scrollTo(200, 0)
    caption(root, '放大的列表', 16, 820)
    const large = root.addChild(new ScrollPanel())
    large.setPosition(16, 850)
    large.setSize(280, 200)
    // The panel covers 420 by 300 on the stage, while its size and the offset below stay in
    // unscaled units.
    large.scale = 1.5
    for (let i = 0; i < 10; i++) text(large.content, `第 ${i + 1} 行文字在放大的列表里`, 0, i * 34, { size: 20 })
    large.scrollTo(0, 50)
  },
}
