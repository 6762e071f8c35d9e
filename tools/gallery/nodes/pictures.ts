/*
 * Draws two pages of samples, one for pictures and shapes and one for masks and clipping. Both
 * work downwards with a running `y`, which each section raises by its own height, so a change to
 * one section moves all that follow. Small local helpers create a node at the current `y` and
 * leave the variation to a callback or to the caller.
 */
import { DigitText, Image2D, Node2D } from '#engine'
import { box, COMMON, caption, INK, image, type Pages, text } from './pieces'

export const PICTURES: Pages = {
  pictures(root) {
    let y = 30
    caption(root, '原样，着色，灰，发光，叠加', 16, 4)
    // Each function changes a fresh copy of the same icon, and the first leaves it plain for
    // comparison. With steps of 88 the eighth icon ends at 704, inside the stage's width of 720.
    for (const [i, show] of [
      () => {},
      (picture: Image2D) => (picture.color = '#000000'),
      (picture: Image2D) => (picture.color = '#a0a0a0'),
      (picture: Image2D) => (picture.color = '#ff8080'),
      (picture: Image2D) => (picture.gray = true),
      (picture: Image2D) => picture.setGlow('#ffe25e', 8),
      (picture: Image2D) => (picture.additive = true),
      (picture: Image2D) => (picture.alpha = 0.4),
    ].entries())
      show(image(root, 'icon_baoshi', 16 + i * 88, y, 72, 72))
    y += 100
    caption(root, '九宫格：按钮与框', 16, y)
    y += 26
    // No height is passed, so only the width is stretched. The corners should look alike in all
    // three buttons.
    for (const [i, width] of [90, 160, 260].entries()) image(root, 'btn_green', 16 + [0, 100, 270][i], y, width)
    image(root, 'btn_yellow', 540, y, 160, 68)
    y += 84
    for (const [i, [w, h]] of [
      [100, 100],
      [220, 100],
      [330, 160],
    ].entries())
      image(root, 'frame', 16 + [0, 110, 340][i], y, w, h)
    y += 176
    caption(root, '翻转，旋转，倾斜，不等缩放，锚点', 16, y)
    // The icons below are placed by their centres, so this also makes room for their upper halves.
    y += 70
    // The anchor is set before the change, so flips, turns and scales happen around the middle and
    // the icon stays in its column.
    const spin = (x: number, change: (picture: Image2D) => void) => {
      const picture = image(root, 'icon_jinbi', x, y, 72, 72)
      picture.setAnchor(0.5, 0.5)
      change(picture)
    }
    spin(60, () => {})
    spin(160, picture => picture.setScale(-1, 1))
    spin(260, picture => (picture.rotation = 45))
    spin(370, picture => picture.setSkew(20, 0))
    spin(490, picture => picture.setScale(1.4, 0.7))
    spin(620, picture => picture.setScale(0.5, 1.4))
    y += 70
    caption(root, '灰色面板里的一切都是灰的', 16, y)
    y += 26
    const panel = root.addChild(new Node2D())
    panel.setPosition(16, y)
    image(panel, 'frame', 0, 0, 330, 130)
    image(panel, 'btn_green', 20, 40, 130, 60)
    text(panel, '领取', 58, 54, { color: '#fffef2', outline: '#1d5a1a', bold: true })
    image(panel, 'icon_jinbi', 170, 36, 64, 64)
    // Set on the parent alone: the children keep their own colours and have to turn grey through
    // it.
    panel.gray = true
    const half = root.addChild(new Node2D())
    half.setPosition(370, y)
    image(half, 'frame', 0, 0, 330, 130)
    image(half, 'btn_green', 20, 40, 130, 60)
    text(half, '透明', 58, 54, { color: '#fffef2', outline: '#1d5a1a', bold: true })
    // Also set on the parent only. The button lies over the frame, so the overlap shows how the
    // alpha works on stacked children.
    half.alpha = 0.5
    y += 150
    caption(root, '画出来的形状', 16, y)
    y += 26
    const shape = (x: number) => {
      const node = root.addChild(new Node2D())
      node.setPosition(x, y)
      return node
    }
    // The square fills 0 to 90 in height. The circle beside it has its centre at 45 and radius 45,
    // so both have the same top and bottom.
    shape(16).drawRect(0, 0, 90, 90, '#e05a3a')
    shape(170).drawCircle(0, 45, 45, '#3a8ae0')
    // `end` is the sweep, counted from -90: 90, 200 and 330 lead to end angles of 0, 110 and 240.
    for (const [i, end] of [90, 200, 330].entries()) shape(290 + i * 120).drawPie(0, 45, 52, -90, -90 + end, '#000000', 0.6)
    y += 110
    caption(root, '数字图', 16, y)
    const digits = root.addChild(new DigitText())
    digits.skin = 'resources/ui/atlas/bloodNumber/orange.png'
    // The characters stand for the pictures of the strip in this order, so the text may use only
    // these.
    digits.glyphs = '0123456789.万亿兆bj'
    digits.text = 'bj98.6万'
    // A negative value moves the digits closer together.
    digits.spacing = -4
    digits.setPosition(16, y + 26)
  },

  masks(root) {
    let y = 30
    caption(root, '进度条：矩形遮罩', 16, 4)
    // The mask is drawn at the bar's full size and then scaled from its left edge, so 0.6 leaves
    // 132 of 220 pixels and 0.25 leaves 55. A progress bar needs to change only the scale.
    for (const [i, fill] of [1, 0.6, 0.25].entries()) {
      const bar = image(root, 'btn_green', 16 + i * 232, y, 220, 40)
      const mask = bar.addChild(new Node2D())
      mask.drawRect(0, 0, 220, 40, '#ff0000')
      bar.mask = mask
      mask.setScale(fill, 1)
    }
    y += 66
    caption(root, '圆形，扇形，图片遮罩，旋转的矩形', 16, y)
    y += 30
    // `make` gets an empty node and returns the mask, which may be another node, as in the case
    // with an icon. The mask becomes a child of the picture, so its coordinates start at the
    // picture's corner.
    const picture = (x: number, make: (mask: Node2D) => Node2D) => {
      const masked = image(root, 'resources/ui/outPic/arena.jpg', x, y, 160, 160)
      masked.mask = masked.addChild(make(new Node2D()))
    }
    picture(16, mask => {
      mask.drawCircle(80, 80, 78, 0)
      return mask
    })
    picture(190, mask => {
      mask.drawPie(80, 80, 78, -90, 140, 0)
      return mask
    })
    picture(364, () => {
      const mask = new Image2D()
      mask.skin = `${COMMON}/icon_baoshi.png`
      mask.setSize(160, 160)
      return mask
    })
    picture(538, mask => {
      mask.drawRect(0, 0, 100, 100, 0)
      // Drawing is separate from the size, and the anchor is a share of the size. Without this
      // line the square would not turn around its middle.
      mask.setSize(100, 100)
      mask.setAnchor(0.5, 0.5)
      mask.setPosition(80, 80)
      mask.rotation = 30
      return mask
    })
    y += 180
    caption(root, '裁剪里的裁剪，圆里的圆', 16, y)
    y += 30
    const outer = box(root, 16, y, 320, 220)
    outer.clipped = true
    // Begins at 60 and is 320 wide, so it reaches 60 beyond the outer box. Of its content only 260
    // by 120 remain visible, cut on the right by the outer box and elsewhere by the inner one.
    const inner = box(outer, 60, 40, 320, 120, '#7ab0e0')
    inner.clipped = true
    image(inner, 'resources/ui/outPic/arena.jpg', -40, -40, 500, 300)
    text(inner, '被两层裁掉的文字在这里', 20, 40, { size: 28, color: '#fff', outline: INK })
    const round = root.addChild(new Node2D())
    round.setPosition(370, y)
    image(round, 'resources/ui/outPic/arena.jpg', 0, 0, 220, 220)
    const second = round.addChild(new Node2D())
    image(second, 'icon_baoshi', 60, 20, 160, 160)
    const secondMask = second.addChild(new Node2D())
    // The centres of the two circles are about 51 apart, and 51 + 60 is more than the outer radius
    // of 100. The outer circle therefore cuts a piece off the inner one, which shows that both
    // masks apply.
    secondMask.drawCircle(140, 100, 60, 0)
    second.mask = secondMask
    const roundMask = round.addChild(new Node2D())
    roundMask.drawCircle(90, 110, 100, 0)
    round.mask = roundMask
    y += 240
    caption(root, '技能冷却：扇形压在图标上', 16, y)
    y += 30
    // The icon is 118 wide with its centre at 59, so the last pie just touches the edges. The
    // sweeps grow by 80 from 80 to 320.
    for (const [i, radius] of [29, 52, 55, 59].entries()) {
      const icon = image(root, 'icon_baoshi', 16 + i * 150, y, 118, 118)
      const pie = icon.addChild(new Node2D())
      pie.drawPie(59, 59, radius, -90, -90 + 80 * (i + 1), '#000000', 0.6)
    }
    y += 140
    caption(root, '遮罩下的发光，遮罩下的灰', 16, y)
    const lit = image(root, 'icon_jinbi', 16, y + 34, 100, 100)
    lit.setGlow('#ff3030', 8)
    const window = box(root, 160, y + 34, 150, 100)
    window.clipped = true
    // Reaches to 180 in a window of 150, so both the icon and its glow are cut on the right. The
    // icon before it glows freely for comparison.
    const cutGlow = image(window, 'icon_jinbi', 80, 0, 100, 100)
    cutGlow.setGlow('#ff3030', 8)
  },
}
