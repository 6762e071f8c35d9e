import {
  type Align,
  DigitText,
  Image2D,
  Label,
  Node2D,
  type Overflow,
  type Prefab,
  ScrollPanel,
  stage,
  TextInput,
  type VerticalAlign,
} from '#engine'
import { startSettings } from '#engine/startSettings'
import { loadFile, openStage } from './openStage'

// All kinds of 2D nodes, for a visual check. `?page=NAME` selects one of the pages below, `&still` draws one frame.

const settings = new URLSearchParams(location.search)
const COMMON = 'resources/ui/common/common'
const INK = '#43210f'

const { frame, loader, screen, services } = await openStage()

interface Look {
  size?: number
  color?: string
  out?: string
  ow?: number
  bold?: boolean
}

function text(parent: Node2D, content: string, x: number, y: number, look: Look = {}): Label {
  const node = parent.addChild(new Label())
  node.fontSize = look.size ?? 24
  node.color = look.color ?? '#5a3a2c'
  node.bold = look.bold ?? false
  if (look.out) {
    node.strokeColor = look.out
    node.stroke = look.ow ?? 4
  }
  node.text = content
  node.setPosition(x, y)
  return node
}

function image(parent: Node2D, name: string, x: number, y: number, width?: number, height?: number): Image2D {
  const node = parent.addChild(new Image2D())
  node.skin = name.includes('/') ? name : `${COMMON}/${name}.png`
  node.setPosition(x, y)
  if (width) node.width = width
  if (height) node.height = height
  return node
}

function box(parent: Node2D, x: number, y: number, width: number, height: number, color = '#ead9b5'): Node2D {
  const node = parent.addChild(new Node2D())
  node.setPosition(x, y)
  node.setSize(width, height)
  node.drawRect(0, 0, width, height, color)
  return node
}

const caption = (parent: Node2D, content: string, x: number, y: number) =>
  text(parent, content, x, y, { size: 18, color: '#8a6a50' })

const pages: Record<string, (root: Node2D) => void | Promise<void>> = {
  text(root) {
    let y = 16
    for (const size of [16, 18, 20, 22, 24, 28, 34, 44]) {
      text(root, `${size} 曦光远征 第128关 9.87万 Lv.60`, 16, y, { size })
      y += size * 1.3 + 2
    }
    const dark = box(root, 0, y + 6, 720, 190, '#3b5f93')
    text(dark, '描边 4 领取奖励', 16, 8, { color: '#fffef2', out: INK, bold: true, size: 27 })
    text(dark, '描边 6 英雄名册', 300, 4, { color: '#fffdf0', out: '#1f2470', ow: 6, bold: true, size: 38 })
    text(dark, '小字 20 通关后开启 12/30', 16, 60, { color: '#ffffff', out: '#2b1638', size: 20, bold: true })
    text(dark, '金色 123.4万', 330, 58, { color: '#ffe25e', out: '#6b2c08', ow: 5, size: 30, bold: true })
    text(dark, '细描边 2 不加粗', 16, 98, { color: '#ffffff', out: '#000000', ow: 2, size: 24 })
    text(dark, '无描边 白字', 260, 98, { color: '#ffffff', size: 24 })
    const turned = text(dark, '旋转文字', 560, 110, { color: '#fffef2', out: INK, size: 28, bold: true })
    turned.setAnchor(0.5, 0.5)
    turned.rotation = -20
    const large = text(dark, '放大两倍', 16, 134, { color: '#fffef2', out: INK, size: 20, bold: true })
    large.scale = 2
    for (const [i, scale] of [0.9, 0.8, 0.7].entries())
      text(dark, `缩小到 ${scale}`, 200 + i * 110, 150, { color: '#fffef2', out: INK, size: 22, bold: true }).scale = scale
    y += 210
    const aligns: Align[] = ['left', 'center', 'right']
    const valigns: VerticalAlign[] = ['top', 'middle', 'bottom']
    for (const [i, align] of aligns.entries()) {
      const cell = box(root, 16 + i * 232, y, 220, 110)
      const node = text(cell, `${align}\n第二行稍长`, 0, 0, { size: 22 })
      node.setSize(220, 110)
      node.align = align
      node.valign = valigns[i]
    }
    y += 124
    const modes: Overflow[] = ['visible', 'hidden', 'ellipsis', 'shrink', 'scroll']
    for (const [i, mode] of modes.entries()) {
      const cell = box(root, 16 + (i % 3) * 232, y + Math.floor(i / 3) * 44, 220, 36)
      const node = text(cell, `${mode} 这一行比它的盒子长一些`, 0, 0, { size: 22 })
      node.setSize(220, 36)
      node.valign = 'middle'
      node.overflow = mode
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
    tall.maxWidth = 24
    const cut = text(root, '多行省略：远征队在晨曦中出发，穿过草原、雪山与城堡，最后来到了世界的尽头。', 480, y, { size: 20 })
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
    text(root, '★①𠮷野家 emoji 😀👨‍👩‍👧 ñ', 340, y, { size: 24 })
    y += 50
    for (const [i, alpha] of [1, 0.7, 0.4].entries()) text(root, `透明度 ${alpha}`, 16 + i * 200, y, { size: 24 }).alpha = alpha
  },

  rich(root) {
    const add = (content: string, y: number, width = 688, size = 24) => {
      const node = text(root, content, 16, y, { size })
      node.rich = true
      node.wordWrap = true
      node.width = width
      return node
    }
    let y = 16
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
    linked.touchEnabled = true
    const answer = text(root, '链接：还没有点', 470, y, { size: 20 })
    linked.on('link', name => {
      answer.text = `链接：${name}`
    })
    put(linked)
    put(add('不认识的标签<b>照原样</b><script>alert(1)</script>显示，&lt;font&gt; 转义也行<br>换行标签之后', y))
    put(add(`外站图片不加载：[<img src='https://example.com/a.png'></img>] [<img src='../secret.png'></img>]`, y))
    const faces = add(`表情位置：<img src='${COMMON}/toumingtuceng.png' width='25' height='25'></img>左边是空的盒子`, y)
    faces.pictureBoxes[0]?.drawRect(0, 0, 25, 25, '#f0a020')
    put(faces)
    const middle = add('居中的<font color=#d8301c>多种颜色</font>富文本，有好几行，每一行都在中间，最后一行比较短', y, 400)
    middle.align = 'center'
    put(middle)
    const outlined = box(root, 16, y, 688, 60, '#3b5f93')
    const node = text(outlined, '战力提升<font color=#7bff6a>+1280</font> <font color=#ffe25e>暴击</font>', 12, 10, {
      size: 28,
      color: '#fff',
      out: INK,
      bold: true,
    })
    node.rich = true
  },

  pictures(root) {
    let y = 30
    caption(root, '原样，着色，灰，发光，叠加', 16, 4)
    for (const [i, show] of [
      () => {},
      (one: Image2D) => (one.color = '#000000'),
      (one: Image2D) => (one.color = '#a0a0a0'),
      (one: Image2D) => (one.color = '#ff8080'),
      (one: Image2D) => (one.gray = true),
      (one: Image2D) => one.setGlow('#ffe25e', 8),
      (one: Image2D) => (one.additive = true),
      (one: Image2D) => (one.alpha = 0.4),
    ].entries())
      show(image(root, 'icon_baoshi', 16 + i * 88, y, 72, 72))
    y += 100
    caption(root, '九宫格：按钮与框', 16, y)
    y += 26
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
    y += 70
    const spin = (x: number, change: (one: Image2D) => void) => {
      const one = image(root, 'icon_jinbi', x, y, 72, 72)
      one.setAnchor(0.5, 0.5)
      change(one)
    }
    spin(60, () => {})
    spin(160, one => one.setScale(-1, 1))
    spin(260, one => (one.rotation = 45))
    spin(370, one => one.setSkew(20, 0))
    spin(490, one => one.setScale(1.4, 0.7))
    spin(620, one => one.setScale(0.5, 1.4))
    y += 70
    caption(root, '灰色面板里的一切都是灰的', 16, y)
    y += 26
    const panel = root.addChild(new Node2D())
    panel.setPosition(16, y)
    image(panel, 'frame', 0, 0, 330, 130)
    image(panel, 'btn_green', 20, 40, 130, 60)
    text(panel, '领取', 58, 54, { color: '#fffef2', out: '#1d5a1a', bold: true })
    image(panel, 'icon_jinbi', 170, 36, 64, 64)
    panel.gray = true
    const half = root.addChild(new Node2D())
    half.setPosition(370, y)
    image(half, 'frame', 0, 0, 330, 130)
    image(half, 'btn_green', 20, 40, 130, 60)
    text(half, '透明', 58, 54, { color: '#fffef2', out: '#1d5a1a', bold: true })
    half.alpha = 0.5
    y += 150
    caption(root, '画出来的形状', 16, y)
    y += 26
    const shape = (x: number) => {
      const node = root.addChild(new Node2D())
      node.setPosition(x, y)
      return node
    }
    shape(16).drawRect(0, 0, 90, 90, '#e05a3a')
    shape(170).drawCircle(0, 45, 45, '#3a8ae0')
    for (const [i, end] of [90, 200, 330].entries()) shape(290 + i * 120).drawPie(0, 45, 52, -90, -90 + end, '#000000', 0.6)
    y += 110
    caption(root, '数字图', 16, y)
    const digits = root.addChild(new DigitText())
    digits.skin = 'resources/ui/atlas/bloodNumber/orange.png'
    digits.glyphs = '0123456789.万亿兆bj'
    digits.text = 'bj98.6万'
    digits.spacing = -4
    digits.setPosition(16, y + 26)
  },

  masks(root) {
    let y = 30
    caption(root, '进度条：矩形遮罩', 16, 4)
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
    const picture = (x: number, make: (mask: Node2D) => Node2D) => {
      const one = image(root, 'resources/ui/outPic/arena.jpg', x, y, 160, 160)
      one.mask = one.addChild(make(new Node2D()))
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
    const inner = box(outer, 60, 40, 320, 120, '#7ab0e0')
    inner.clipped = true
    image(inner, 'resources/ui/outPic/arena.jpg', -40, -40, 500, 300)
    text(inner, '被两层裁掉的文字在这里', 20, 40, { size: 28, color: '#fff', out: INK })
    const round = root.addChild(new Node2D())
    round.setPosition(370, y)
    image(round, 'resources/ui/outPic/arena.jpg', 0, 0, 220, 220)
    const second = round.addChild(new Node2D())
    image(second, 'icon_baoshi', 60, 20, 160, 160)
    const secondMask = second.addChild(new Node2D())
    secondMask.drawCircle(140, 100, 60, 0)
    second.mask = secondMask
    const roundMask = round.addChild(new Node2D())
    roundMask.drawCircle(90, 110, 100, 0)
    round.mask = roundMask
    y += 240
    caption(root, '技能冷却：扇形压在图标上', 16, y)
    y += 30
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
    const cutGlow = image(window, 'icon_jinbi', 80, 0, 100, 100)
    cutGlow.setGlow('#ff3030', 8)
  },

  lists(root) {
    caption(root, '竖向列表', 16, 4)
    const row = (parent: Node2D, index: number) => {
      const node = parent.addChild(new Node2D())
      node.setPosition(0, index * 104)
      node.setSize(430, 100)
      image(node, 'frame', 0, 0, 430, 98)
      image(node, 'icon_baoshi', 14, 14, 68, 68)
      text(node, `第${index + 1}关的奖励`, 100, 14, { size: 26, bold: true })
      text(node, '通关以后可以领取', 100, 54, { size: 20 })
      image(node, 'btn_green', 310, 24, 104, 50)
      text(node, '领取', 340, 34, { size: 22, color: '#fffef2', out: '#1d5a1a', bold: true })
      return node
    }
    const list = root.addChild(new ScrollPanel())
    list.setPosition(16, 34)
    list.setSize(430, 600)
    for (let i = 0; i < 30; i++) row(list.content, i)
    list.scrollTo(0, 250)
    const short = root.addChild(new ScrollPanel())
    caption(root, '不满一屏', 470, 4)
    short.setPosition(470, 34)
    short.setSize(230, 260)
    for (let i = 0; i < 3; i++) image(short.content, 'btn_yellow', 10, i * 76, 210, 68)
    caption(root, '两个方向', 470, 310)
    const both = root.addChild(new ScrollPanel())
    both.direction = 'both'
    both.setPosition(470, 340)
    both.setSize(230, 294)
    image(both.content, 'resources/ui/outPic/arena.jpg', 0, 0, 720, 720)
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
    large.scale = 1.5
    for (let i = 0; i < 10; i++) text(large.content, `第 ${i + 1} 行文字在放大的列表里`, 0, i * 34, { size: 20 })
    large.scrollTo(0, 50)
  },

  inputs(root) {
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
    long.drawRect(0, 0, 500, 140, '#fff6dd')
    field(450, input => {
      input.text = '不能编辑'
      input.editable = false
      input.color = '#999999'
    })
  },

  async prefab(root) {
    const prefab = await loadFile<Prefab>(loader, 'resources/ui/loadingView/loadingView.lh', 'prefab')
    if (prefab) root.addChild(prefab.create()).setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    for (const [i, id] of [1010, 1011].entries()) {
      const runner = await loadFile<Prefab>(loader, `resources/res/spine/${id}/${id}.lh`, 'prefab')
      if (runner) root.addChild(runner.create()).setPosition(200 + i * 200, 500)
    }
  },
}

const paper = stage.root.addChild(new Node2D())
paper.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
const colour = () => paper.drawRect(0, 0, paper.width, paper.height, '#fbf0d6')
colour()
paper.on('resize', colour)

await loadFile(loader, startSettings.font, 'font')
await loadFile(loader, `${COMMON}.atlas`, 'sheet')
await pages[settings.get('page') ?? 'text'](paper)

screen.run(frame)
Object.assign(globalThis, { stage, screen, services, ready: true })
