/*
 * Draws three pages of text samples: plain labels, rich text with tags, and input fields. The
 * plain page uses fixed steps for most sections, while the rich page stacks its samples by their
 * measured heights. Most samples are created with `text` and then changed through the returned
 * label, and the field helper does the same for inputs.
 */
import { type Align, type Label, type Overflow, TextInput, type VerticalAlign } from '#engine'
import { box, COMMON, INK, type Pages, text } from './pieces'

export const TEXTS: Pages = {
  text(root) {
    let y = 16
    for (const size of [16, 18, 20, 22, 24, 28, 34, 44]) {
      text(root, `${size} 曦光远征 第128关 9.87万 Lv.60`, 16, y, { size })
      // The step grows with the font: size 20 takes 28 pixels and size 44 takes 59.2.
      y += size * 1.3 + 2
    }
    // The samples in this box are placed from its corner. The box takes 6 + 190 of the 210 added
    // to `y` below, so 14 remain free.
    const dark = box(root, 0, y + 6, 720, 190, '#3b5f93')
    text(dark, '描边 4 领取奖励', 16, 8, { color: '#fffef2', outline: INK, bold: true, size: 27 })
    text(dark, '描边 6 英雄名册', 300, 4, { color: '#fffdf0', outline: '#1f2470', outlineWidth: 6, bold: true, size: 38 })
    text(dark, '小字 20 通关后开启 12/30', 16, 60, { color: '#ffffff', outline: '#2b1638', size: 20, bold: true })
    text(dark, '金色 123.4万', 330, 58, { color: '#ffe25e', outline: '#6b2c08', outlineWidth: 5, size: 30, bold: true })
    text(dark, '细描边 2 不加粗', 16, 98, { color: '#ffffff', outline: '#000000', outlineWidth: 2, size: 24 })
    text(dark, '无描边 白字', 260, 98, { color: '#ffffff', size: 24 })
    const turned = text(dark, '旋转文字', 560, 110, { color: '#fffef2', outline: INK, size: 28, bold: true })
    turned.setAnchor(0.5, 0.5)
    turned.rotation = -20
    const large = text(dark, '放大两倍', 16, 134, { color: '#fffef2', outline: INK, size: 20, bold: true })
    // Size 20 at double scale should look as sharp as text of size 40, which shows whether glyphs
    // are drawn for the final scale.
    large.scale = 2
    for (const [i, scale] of [0.9, 0.8, 0.7].entries())
      text(dark, `缩小到 ${scale}`, 200 + i * 110, 150, { color: '#fffef2', outline: INK, size: 22, bold: true }).scale = scale
    y += 210
    const aligns: Align[] = ['left', 'center', 'right']
    const verticalAligns: VerticalAlign[] = ['top', 'middle', 'bottom']
    for (const [i, align] of aligns.entries()) {
      const cell = box(root, 16 + i * 232, y, 220, 110)
      // The two lines differ in length, so the alignment can also be seen between them and not
      // only against the box.
      const node = text(cell, `${align}\n第二行稍长`, 0, 0, { size: 22 })
      node.setSize(220, 110)
      node.align = align
      // Both lists are read with one index, which gives left with top, center with middle and
      // right with bottom.
      node.valign = verticalAligns[i]
    }
    y += 124
    const modes: Overflow[] = ['visible', 'hidden', 'ellipsis', 'shrink', 'scroll']
    for (const [i, mode] of modes.entries()) {
      // Three cells to a row: `scroll` has index 4, so it stands in the second row at x 248.
      const cell = box(root, 16 + (i % 3) * 232, y + Math.floor(i / 3) * 44, 220, 36)
      const node = text(cell, `${mode} 这一行比它的盒子长一些`, 0, 0, { size: 22 })
      node.setSize(220, 36)
      node.valign = 'middle'
      node.overflow = mode
      // Shifts the line by 60, so its beginning is cut off and a later part shows.
      if (mode === 'scroll') node.scrollX = 60
    }
    y += 96
    const wrapped = text(
      root,
      '自动换行：远征队在晨曦中出发，穿过草原、雪山与城堡。“勇者们，准备好了吗？”队长问道。Hello world, 3,200 gold!',
      16,
      y,
      { size: 22 },
    )
    wrapped.width = 400
    wrapped.wordWrap = true
    const tall = text(root, '竖排文字', 440, y, { size: 24 })
    // As wide as the font is large, so one Chinese character fits on a line and the four stand
    // below each other.
    tall.maxWidth = 24
    const cut = text(root, '多行省略：远征队在晨曦中出发，穿过草原、雪山与城堡，最后来到了世界的尽头。', 480, y, { size: 20 })
    // The 37 full-width characters take about 740 pixels at size 20, more than three lines of 220
    // can hold, so the text has to be shortened.
    cut.setSize(220, 80)
    cut.wordWrap = true
    cut.overflow = 'ellipsis'
    const tabs = text(root, '名字\t等级\t战力\n阿尔文\t60\t128万', 480, y + 90, { size: 20 })
    tabs.leading = 8
    y += 170
    const grey = text(root, '灰色标签', 16, y, { size: 28, color: '#e83a2a' })
    grey.gray = true
    const glow = text(root, '发光文字', 180, y, { size: 28, color: '#ffffff' })
    glow.setGlow('#ff6a00')
    // Holds characters that take two code units and an emoji joined from several. Code that splits
    // text by single units would tear them apart.
    text(root, '★①𠮷野家 emoji 😀👨‍👩‍👧 ñ', 340, y, { size: 24 })
    y += 50
    for (const [i, alpha] of [1, 0.7, 0.4].entries()) text(root, `透明度 ${alpha}`, 16 + i * 200, y, { size: 24 }).alpha = alpha
  },

  rich(root) {
    // Makes a wrapped rich label at the left margin but does not move `y`, so the caller can still
    // change the label before `put` measures it.
    const add = (content: string, y: number, width = 688, size = 24) => {
      const node = text(root, content, 16, y, { size })
      node.rich = true
      node.wordWrap = true
      node.width = width
      return node
    }
    let y = 16
    // The number of lines depends on the content and the font, so the next sample starts 14 below
    // the measured end of this one. Anything that alters the height has to be set before.
    const put = (node: Label) => {
      y += node.height + 14
    }
    put(
      add(
        '消耗<font color=#d8301c>钻石 x 200</font>，获得<font color=#2a9c3c>绿色品质</font>与<font color=#a55df0>紫色品质</font>装备',
        y,
      ),
    )
    put(
      add(
        `图片在行内：<img src='${COMMON}/icon_jinbi.png' width='28' height='28'></img>12,000 与<img src='${COMMON}/icon_baoshi.png' width='44' height='44'></img>大图 30，没有尺寸的<img src='${COMMON}/icon_tishi.png'></img>图片，后面继续写很多字直到换行为止，看看行高。`,
        y,
      ),
    )
    const linked = add(
      "点<a href='join'><font color=#1f6fd0>加入公会</font></a>或者<a href='hero:12'><font color=#1f6fd0>查看英雄</font></a>试试",
      y,
    )
    // The label has to accept touches, or no `link` event would arrive.
    linked.touchEnabled = true
    // Stands on the same `y` as the links, to their right, and is not passed to `put`, so it takes
    // no extra row.
    const answer = text(root, '链接：还没有点', 470, y, { size: 20 })
    linked.on('link', name => {
      answer.text = `链接：${name}`
    })
    put(linked)
    put(add('不认识的标签<b>照原样</b><script>alert(1)</script>显示，&lt;font&gt; 转义也行<br>换行标签之后', y))
    put(add(`外站图片不加载：[<img src='https://example.com/a.png'></img>] [<img src='../secret.png'></img>]`, y))
    const faces = add(`表情位置：<img src='${COMMON}/toumingtuceng.png' width='25' height='25'></img>左边是空的盒子`, y)
    // Draws into the space that the text keeps free for its first picture, with the same 25 by 25
    // as in the tag. The `?.` covers a label without such a space.
    faces.pictureBoxes[0]?.drawRect(0, 0, 25, 25, '#f0a020')
    put(faces)
    const middle = add('居中的<font color=#d8301c>多种颜色</font>富文本，有好几行，每一行都在中间，最后一行比较短', y, 400)
    middle.align = 'center'
    put(middle)
    const outlined = box(root, 16, y, 688, 60, '#3b5f93')
    // Stands in a box of fixed height, so it bypasses `add` and its wrapping. The tags change the
    // colour of two parts, while the outline belongs to the whole label.
    const node = text(outlined, '战力提升<font color=#7bff6a>+1280</font> <font color=#ffe25e>暴击</font>', 12, 10, {
      size: 28,
      color: '#fff',
      outline: INK,
      bold: true,
    })
    node.rich = true
  },

  inputs(root) {
    // `make` runs after the shared settings, so a sample can replace them, as the multiline field
    // does with its padding.
    const field = (y: number, make: (input: TextInput) => void) => {
      const input = root.addChild(new TextInput())
      input.setPosition(40, y)
      input.setSize(500, 60)
      input.padding = [0, 16, 0, 16]
      input.drawRect(0, 0, 500, 60, '#fff6dd')
      make(input)
      return input
    }
    field(40, input => {
      input.prompt = '请输入昵称'
      input.maxChars = 7
    })
    field(120, input => {
      input.text = '已经有文字'
      input.label.fontSize = 28
    })
    field(200, input => {
      input.prompt = '只收数字'
      input.restrict = '0-9'
      input.align = 'center'
    })
    const long = field(280, input => {
      input.multiline = true
      input.wordWrap = true
      input.text = '多行输入：远征队在晨曦中出发，穿过草原、雪山与城堡，最后来到了世界的尽头。'
      input.padding = [10, 16, 10, 16]
    })
    long.height = 140
    // The helper drew a background only 60 high, so the taller field needs its own. It ends at
    // 420, which is why the next field starts at 450.
    long.drawRect(0, 0, 500, 140, '#fff6dd')
    field(450, input => {
      input.text = '不能编辑'
      input.editable = false
      input.color = '#999999'
    })
  },
}
