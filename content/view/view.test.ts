import { expect, test } from 'vitest'
import { box, button, col, foot, grid, img, type NodePath, page, picture, type RowOf, row, series, txt, view } from '.'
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

test('painted pictures of one name stay apart unless they are the same', () => {
  const other = picture(30, 30, () => '')
  const twice = view('v', box('', 100, 100, img('a', dot), box('in', 50, 50, img('a', other)), img('b', dot).as('a')))
  const { pictures, prefabs } = compile(twice)
  expect(pictures).toEqual({ a: dot, a_2: other })
  expect(prefabs.v.c!.map(node => node.s?.split('/').at(-1))).toEqual(['a.png', undefined, 'a.png'])
})

test('columns and grids grow with what is in them', () => {
  const cell = () => box('cell', 40, 20)
  const { prefabs } = compile(
    view('v', box('', 300, 300, col('down', 5, cell(), cell()), grid('table', 2, [10, 4], cell(), cell(), cell()).at(0, 100))),
  )
  const [down, table] = prefabs.v.c!
  expect([down.w, down.h, table.w, table.h]).toEqual([40, 45, 90, 44])
  expect(table.c!.map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [50, 0],
    [0, 24],
  ])
})
