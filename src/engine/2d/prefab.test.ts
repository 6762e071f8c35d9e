import { expect, test } from 'vitest'
import type { PrefabNode } from '../formats'
import { Stage } from '../stage'
import { PlayState } from './animator'
import type { Label } from './label'
import { Prefab } from './prefab'
import { TextInput } from './textInput'

const box = (n: string, y: number, h: number, rest: Partial<PrefabNode> = {}): PrefabNode => ({
  k: 'box',
  n,
  x: 10,
  y,
  w: 100,
  h,
  ...rest,
})

test('a prefab makes equal, independent trees', () => {
  const prefab = new Prefab(
    'resources/ui/V/V.lh',
    box('', 0, 500, { c: [box('a', 5, 50, { rot: 90, z: 2, c: [box('b', 1, 2)] })] }),
  )
  const [tree, other] = [prefab.create(), prefab.create()]
  const a = tree.find('a')!
  expect([a.x, a.y, a.anchorX, a.scaleX, a.rotation]).toEqual([110, 55, 0.5, 2, 90])
  a.x = 0
  expect(other.find('a')!.x).toBe(110)
  expect(other.find('a/b')).not.toBeNull()
})

test('a stack follows the real heights of its texts and hides its gaps with them', () => {
  const text = (n: string, t: string): PrefabNode => ({
    ...box(n, 0, 26),
    k: 'rich',
    t,
    f: { size: 20, color: '#000000', wrap: true },
  })
  const tip = new Prefab(
    '',
    box('', 0, 0, { stack: 10, pad: 20, c: [box('bg', 0, 10), text('a', '一二三四五六'), text('b', '一')] }),
  ).create()
  const [bg, a, b] = tip.children
  expect([a.y, b.y, bg.height, tip.height]).toEqual([20, 82, 128, 128])
  ;(a as Label).text = '一'
  expect([b.y, tip.height]).toEqual([56, 102])
  a.visible = false
  expect([b.y, tip.height]).toEqual([20, 66])
})

const spinner = box('', 0, 100, {
  auto: 'turn',
  anims: {
    turn: {
      length: 1000,
      loop: true,
      tracks: [
        {
          n: 'star',
          p: 'rotation',
          keys: [
            [0, 0],
            [1000, 360],
          ],
        },
      ],
    },
    show: {
      length: 200,
      tracks: [
        {
          n: 'star',
          p: 'x',
          keys: [
            [0, 0],
            [100, 50, 'hold'],
            [200, 80],
          ],
        },
        {
          n: 'star',
          p: 'visible',
          keys: [
            [0, true],
            [200, false],
          ],
        },
      ],
    },
  },
  c: [box('star', 20, 40)],
})

test('animations end once, and tell when; a loop never does', () => {
  const stage = new Stage()
  const node = stage.root.addChild(new Prefab('', spinner).create())
  const star = node.find('star')!
  const { animator } = node
  let ends = 0
  animator!.play('show', false, () => ends++)
  stage.step(50)
  expect(star.x).toBe(75)
  stage.step(100)
  expect([star.x, animator!.state, ends]).toEqual([100, PlayState.playing, 0])
  stage.step(100)
  expect([star.x, star.visible, animator!.state, ends]).toEqual([130, false, PlayState.stopped, 1])
  animator!.play('unknown')
  expect(animator!.name).toBe('show')
  animator!.play(undefined, undefined, () => ends++)
  animator!.advance(5250)
  expect([animator!.name, star.rotation, ends]).toEqual(['turn', 90, 1])
  // The star turns about its middle, yet stands where the prefab put it.
  expect([star.anchorX, star.y]).toEqual([0.5, 40])
})

test('an animation on another clock moves only with that', () => {
  const stage = new Stage()
  const { animator, children } = new Prefab('', spinner).create()
  animator!.ownClock = false
  animator!.play('show')
  stage.step(50)
  expect(children[0].x).toBe(50)
  animator!.advance(50)
  expect(children[0].x).toBe(75)
})

test('an input takes what may be typed and no more', () => {
  const input = new TextInput()
  const typed: string[] = []
  input.on('input', text => typed.push(text))
  input.restrict = '0-9'
  input.maxChars = 4
  expect(input.type('1a2-3\n456')).toBe('1234')
  input.restrict = ''
  expect(input.type('一二三😀')).toBe('一二三')
  expect(input.type('一二三')).toBe('一二三')
  expect(typed).toEqual(['1234', '一二三'])
  // Set by code, a text stands as it is.
  input.text = '五个字以上'
  expect(input.text).toBe('五个字以上')
})
