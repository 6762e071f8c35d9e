import { expect, test } from 'vitest'
import { box, button, foot, grid, img, list, type NodePath, page, picture, type RowOf, row, series, txt, view } from '.'
import type { ViewNode } from './node'
import { compile } from './view'

const dot = picture(20, 20, () => '')
const shop = view(
  'shopPanel',
  page(
    '商店',
    { tabs: true },
    box(
      'goods',
      400,
      300,
      row(
        '',
        10,
        series(1, 3, i => img(`star${i}`, dot).as('star')),
      ),
    ),
    foot(button('buyBtn', 'green', '购买').right(24)),
  ),
  { rows: { item: box('', 100, 100, txt('name', '钥匙')) } },
)

test('the type of a view knows its paths', () => {
  const right: NodePath<typeof shop>[] = ['goods/star2', 'buyBtn/label', 'closeBtn', 'panelBg']
  // @ts-expect-error there is no such star
  const wrong: NodePath<typeof shop> = 'goods/star4'
  // @ts-expect-error nodes are named by their whole path
  const short: NodePath<typeof shop> = 'star1'
  const inRow: NodePath<RowOf<typeof shop, 'item'>> = 'name'
  expect([...right, wrong, short, inRow]).toHaveLength(7)
})

test('groups without a name arrange their children and vanish', () => {
  const root = compile(shop).prefabs.shopPanel
  const goods = root.c!.find(node => node.n === 'goods')!
  expect(goods.c!.map(({ n, x, y, s }) => [n, x, y, s])).toEqual(
    [1, 2, 3].map(i => [`star${i}`, (i - 1) * 30, 0, 'resources/ui/shopPanel/shopPanel/star.png']),
  )
})

test('what stands on the foot follows the lower edge', () => {
  const button = compile(shop).prefabs.shopPanel.c!.find(node => node.n === 'buyBtn')!
  expect(button).toMatchObject({ x: 516, y: 1196, drift: 1 })
})

test('a page gives the height of a tall screen to its list, or else stays in the middle', () => {
  const placing = (...kids: ViewNode[]) => {
    const { c, edges } = compile(view('v', page('页', {}, ...kids) as ViewNode<'', 'any:box'>)).prefabs.v
    expect(edges).toMatchObject({ top: 0, bottom: 0 })
    return kids.map(kid => c!.find(node => node.n === kid.name)!).map(node => node.edges ?? node.drift)
  }
  const around = () => [box('money', 100, 40).top(20), box('above', 100, 40).top(150), box('below', 100, 40).top(1100)]
  expect(placing(...around(), list('rows', 600, 800).top(200))).toEqual([undefined, undefined, 1, { top: 200, bottom: 280 }])
  expect(placing(...around())).toEqual([undefined, 0.5, 0.5])
  expect(placing(...around(), box('own', 100, 40).top(600).follow('bottom'))).toEqual([undefined, undefined, undefined, 1])
})

test('painted pictures of one name stay apart unless they are the same', () => {
  const other = picture(30, 30, () => '')
  const twice = view('v', box('', 100, 100, img('a', dot), box('in', 50, 50, img('a', other)), img('b', dot).as('a')))
  const { pictures, prefabs } = compile(twice)
  expect(pictures).toEqual({ a: dot, a_2: other })
  expect(prefabs.v.c!.map(node => node.s?.split('/').at(-1))).toEqual(['a.png', undefined, 'a.png'])
})

test('rows and grids grow with what is in them', () => {
  const cell = () => box('cell', 40, 20)
  const { prefabs } = compile(
    view('v', box('', 300, 300, row('line', 5, cell(), box('high', 30, 50)), grid('table', 2, [10, 4], cell(), cell(), cell()))),
  )
  const [line, table] = prefabs.v.c!
  expect([line.w, line.h, table.w, table.h]).toEqual([75, 50, 90, 44])
  const places = [...line.c!, ...table.c!].map(({ x, y }) => `${x},${y}`)
  expect(places).toEqual(['0,15', '45,0', '0,0', '50,0', '0,24'])
})
