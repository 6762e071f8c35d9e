import { expect, test } from 'vitest'
import { Stage } from '../stage'
import type { Image2D } from './image2d'
import { Label } from './label'
import { Node2D } from './node'
import { PictureFile, wholePicture } from './picture'
import { addPicture } from './pictures'

// Without a screen Chinese characters are as wide as their size, others half of it.

function labelOf(text: string, settings: Partial<Label> = {}): Label {
  const made = new Label()
  Object.assign(made, { fontSize: 20 }, settings)
  made.text = text
  return made
}

const linesOf = (label: Label) => label.layout.lines.map(line => line.pieces.map(piece => piece.text).join(''))

test('a text has its size at once, in the frame in which it was set', () => {
  const label = labelOf('战斗AB')
  expect([label.textWidth, label.width, label.height]).toEqual([60, 60, 26])
  label.text = 0
  expect([label.text, label.width]).toEqual(['0', 10])
  label.text = ''
  expect([label.width, label.height]).toEqual([0, 0])
})

test.each([
  ['breaks between Chinese characters', '今天天气不错', 60, ['今天天', '气不错']],
  ['no line starts with a closing sign', '今天天气，不错', 80, ['今天天', '气，不错']],
  ['no line ends with an opening sign', '今天天《不错》', 80, ['今天天', '《不错》']],
  ['words and numbers stay whole', '共 12345 个 hero', 80, ['共 12345', '个 hero']],
  ['a word wider than the line breaks anywhere', 'abcdefghij', 40, ['abcd', 'efgh', 'ij']],
  ['given breaks stand', '一\n二', 80, ['一', '二']],
  ['a line as narrow as a character stands upright', '竖排', 24, ['竖', '排']],
])('wrapping: %s', (_rule, text, width, lines) => {
  expect(linesOf(labelOf(text, { maxWidth: width }))).toEqual(lines)
  const box = labelOf(text, { wordWrap: true })
  box.width = width
  expect(linesOf(box)).toEqual(lines)
  expect(box.height).toBe(lines.length * 26)
})

test('texts larger than their box are cut, shortened or shrunk', () => {
  const box = (overflow: Label['overflow'], text = '一二三四五六') => {
    const label = labelOf(text, { overflow })
    label.setSize(80, 26)
    return label
  }
  expect(linesOf(box('ellipsis'))).toEqual(['一二三…'])
  expect(box('shrink').layout.size).toBeCloseTo(13.33)
  expect(box('shrink', '一二').layout.size).toBe(20)
  const scrolled = box('scroll')
  scrolled.scrollX = 999
  expect([scrolled.scrollX, scrolled.textX]).toEqual([40, -40])
  const paragraph = labelOf('一二三四五六七八九十', { overflow: 'ellipsis', wordWrap: true })
  paragraph.setSize(60, 52)
  expect(linesOf(paragraph)).toEqual(['一二三', '四五…'])
})

test('leading and alignment place the lines', () => {
  const label = labelOf('一\n二三', { leading: 6, align: 'right', valign: 'bottom' })
  label.setSize(100, 100)
  expect([label.textHeight, label.textX, label.textY, label.lineX(label.layout.lines[0])]).toEqual([58, 60, 42, 20])
})

test('rich text knows its few tags; everything else is text', () => {
  const label = labelOf(
    "花费<font color=#ff5b5b edge=#000>50</font><font color=javascript:alert(1)>x</font><b onclick='a()'>&lt;b&gt;&hellip;&#183;&amp;lt;&b;",
    {
      rich: true,
    },
  )
  const pieces = label.layout.lines[0].pieces
  expect(pieces.map(({ text, color, edge }) => [text, color, edge])).toEqual([
    ['花费', null, null],
    ['50', 0xff5b5b, 0],
    ["x<b onclick='a()'><b>…·&lt;&b;", null, null],
  ])
  label.rich = false
  expect(linesOf(label)[0]).toContain('<font color=#ff5b5b edge=#000>')
})

test('inline pictures come only from the own files, and take children', () => {
  const label = labelOf(
    "a<img src='resources/ui/common/common/x.png' width='25' height='25'></img>b<img src='https://evil/x.png'></img><img src='resources/../x.png'></img>",
    { rich: true },
  )
  expect(label.pictureBoxes).toHaveLength(1)
  const [box] = label.pictureBoxes
  expect([box.x, box.width, label.textWidth]).toEqual([10, 25, 45])
  expect((box as Image2D).skin).toBe('resources/ui/common/common/x.png')
  const face = box.addChild(new Node2D())
  label.text = 'without'
  expect([label.pictureBoxes.length, face.destroyed]).toEqual([0, true])
})

test('a picture without a size in the text takes its own when it has come', () => {
  const label = labelOf("<img src='resources/late.png'></img>", { rich: true })
  expect([label.width, label.height]).toEqual([20, 26])
  const picture = wholePicture(new PictureFile('resources/late.png', 40, 30, null))
  addPicture('resources/late.png', picture)
  label.pictureBoxes[0].pictureArrived('resources/late.png', picture)
  expect([label.width, label.height]).toEqual([40, 30])
})

test('a tapped link hands over its name', () => {
  const stage = new Stage()
  const label = stage.root.addChild(labelOf("同意<a href='xieyi'><font color=#2f8df0>《协议》</font></a>和", { rich: true }))
  const names: string[] = []
  label.on('link', name => names.push(name))
  for (const x of [20, 60, 115, 130]) {
    stage.pointers.down(1, x, 10)
    stage.pointers.up(1, x, 10)
  }
  expect(names).toEqual(['xieyi', 'xieyi'])
})

test('a label tied to an edge stays there when its text changes', () => {
  const parent = new Node2D()
  parent.setSize(200, 50)
  const label = parent.addChild(labelOf('一'))
  label.setEdges({ right: 10 })
  label.text = '一二三'
  expect(label.x).toBe(130)
})
