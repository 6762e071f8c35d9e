/*
 * Tests the backdrop and the coins of the gate scene on a simulated screen that advances frame by
 * frame. The two open functions each build a fresh scene and return small probes: the map as a
 * string with one character for each active plane, the coins as children of the drop root. Picture
 * files are set, withheld or delivered late through the screen, which lets a test choose the order
 * in which loads end.
 */
import { expect, test, vi } from 'vitest'
import { MapTemplateInfo } from '#config/gates/mapTemplateList'
import { stage } from '#engine'
import { Plane3D } from '#engine/3d/index'
import { dataHub } from '#hubs'
import { rows } from '#testing/testHubs'
import { testScene } from '#testing/testWorld3d'
import { DropController } from './dropController'
import { MapManager } from './mapManager'

const url = (name: string) => `resources/res/gate/${name}.png`

function openMap() {
  // Map 2 names only two pictures, so its third plane stays empty and reads as "-".
  const mapTemplateList = rows(MapTemplateInfo, { id: 1001, map: 'a,b,c' }, { id: 2, map: 'd,e' })
  const { screen, context } = testScene([{ id: 400001 }], { tables: { mapTemplateList } })
  for (const name of 'abcde') screen.files.set(url(name), { name })
  const map = new MapManager(context)
  const done = vi.fn()
  const planes = () => context.sceneRoot.children.filter(node => node instanceof Plane3D && node.active) as Plane3D[]
  return {
    screen,
    map,
    done,
    change(mapId: number, frames = 4): void {
      map.setMapCompleteCallBack(done)
      map.changeMap(mapId)
      screen.services.step(frames)
    },
    // Planes that load behind a map on view are inactive and leave no character here.
    shown: () =>
      planes()
        .map(({ picture }) => (picture as unknown as { name: string } | null)?.name ?? '-')
        .join(''),
    offsets: () => planes().map(plane => +plane.tilingOffset[2].toFixed(5)),
  }
}

// Both 0 and the unknown 77 fall back to the default map, which is 1001 here.
test.each([
  { mapId: 0, shown: 'abc' },
  { mapId: 2, shown: 'de-' },
  { mapId: 77, shown: 'abc' },
])('map $mapId shows $shown and calls back once', ({ mapId, shown }) => {
  const scene = openMap()
  scene.change(mapId)
  expect([scene.shown(), scene.done.mock.calls.length]).toEqual([shown, 1])
})

test('a map stays on view until the next one is whole, also if a picture of that fails at first', () => {
  const { screen, change, shown, done } = openMap()
  change(1001)
  // The load ends without a file, so the picture is not counted and map 2 stays one short.
  screen.files.set(url('e'), null)
  change(2)
  expect([shown(), done.mock.calls.length]).toEqual(['abc', 1])
  // Map 2 is already the one asked for, so this calls back at once with the old map still on view.
  // That uses up the callback, and the late picture then swaps the planes without a third call.
  change(2)
  expect([shown(), done.mock.calls.length]).toEqual(['abc', 2])
  screen.arrive(url('e'), { name: 'e' })
  expect([shown(), done.mock.calls.length]).toEqual(['de-', 2])
})

test('the first map comes in parts, and a late one of them is ignored once another map is asked for', () => {
  const { screen, change, shown, done } = openMap()
  screen.files.delete(url('c'))
  change(1001)
  expect([shown(), done.mock.calls.length]).toEqual(['ab-', 0])
  // No frame passes, so "c" arrives after map 2 was asked for. Its plane is destroyed by then, and
  // it must not count towards the pictures of map 2.
  change(2, 0)
  screen.arrive(url('c'), { name: 'c' })
  screen.services.step(4)
  expect([shown(), done.mock.calls.length]).toEqual(['de-', 1])
})

test('a map that is asked for again while it loads is ready once its pictures are there', () => {
  const { screen, change, shown, done } = openMap()
  screen.files.delete(url('c'))
  change(1001)
  // Nothing is on view yet, so asking for the same map neither restarts the load nor calls back.
  change(1001)
  expect(done).not.toHaveBeenCalled()
  screen.arrive(url('c'), { name: 'c' })
  screen.services.step(4)
  expect([shown(), done.mock.calls.length]).toEqual(['abc', 1])
})

test('a scene that is left gives its pictures back, and loads them again', () => {
  const { map, change, shown, screen, done } = openMap()
  change(1001)
  map.clear()
  screen.services.step(4)
  expect([shown(), done.mock.calls.length]).toEqual(['', 1])
  // clear has also forgotten the requested id; otherwise this would count as the same map and load
  // nothing.
  change(1001)
  expect([shown(), done.mock.calls.length]).toEqual(['abc', 2])
})

test('a map that was prepared shows complete from its first frame', () => {
  const { map, change, shown, screen } = openMap()
  change(1001)
  map.prepare(2)
  screen.services.step(4)
  expect(shown()).toBe('abc')
  // The pictures are already held, so the swap happens inside changeMap, before any frame.
  change(2, 0)
  expect(shown()).toBe('de-')
})

test('pictures scroll at their speeds with the wind, and the map on show is ready again at once', () => {
  const { screen, map, change, offsets, done } = openMap()
  const winds = () => screen.sceneRoot.children.filter(node => node.name === 'effectObj').length
  change(1001)
  dataHub.battleSpeed[1] = 2
  map.startMoveMap(1)
  map.startMoveMap(1)
  screen.services.step(5, 100)
  expect(winds()).toBe(1)
  map.stopMoveMap()
  screen.services.step(5, 100)
  // The farther planes run at a quarter and an eighth of the first one's speed: 0.75, 0.1875,
  // 0.09375. The five frames after the stop add nothing.
  expect([offsets(), winds()]).toEqual([[0.75, 0.1875, 0.09375], 0])
  change(1001, 0)
  expect([offsets(), done.mock.calls.length]).toEqual([[0, 0, 0], 2])
})

function openDrops(random: number) {
  const { screen, context } = testScene([{ id: 5001, type: 1 }])
  // The fixed number sets both direction and distance of a throw: below 0.5 it goes to the left,
  // and 0 lets the coin land where it started.
  Object.assign(screen.services, { random: () => random })
  const drops = new DropController(context)
  drops.init()
  return {
    context,
    drops,
    step: (frames: number) => screen.services.step(frames, 33),
    coins: () => context.sceneRoot.children[0].children,
  }
}

test('coins leave a body one after the other and land short of an aim inside the field', () => {
  const { drops, coins, step, context } = openDrops(0.9)
  drops.monsterDieAddCopper({ x: 3, y: 1, z: 2 }, true)
  step(4)
  expect(coins().map(coin => coin.active)).toEqual([true, true, false, false, false, false, false, false])
  step(40)
  // The aim is x = 3 + 3 * 0.9, cut to 4, and 0.9 deeper. The throw is laid out for 1.8 units of
  // time but touches the ground after roughly 1.38, so it covers about 0.77 of the way.
  for (const { x, y, z } of coins()) expect([x, y, z]).toEqual([expect.closeTo(3.77, 1), 0, expect.closeTo(2.69, 1)])

  const before = coins()
  drops.clearAll()
  drops.monsterDieAddCopper({ x: 0, y: 0, z: 0 }, false)
  // The pool hands out the same coin objects again.
  expect(coins().map(coin => before.includes(coin))).toEqual([true, true, true, true])
  context.sceneInfo.showState = false
  drops.monsterDieAddCopper({ x: 0, y: 0, z: 0 }, false)
  expect(coins()).toHaveLength(4)
})

test.each([
  { x: 0, height: 3.5 },
  { x: 3, height: 1.5 },
])('while the map stands, a coin at $x hops $height high and stays', ({ x, height }) => {
  const { drops, coins, step } = openDrops(0)
  drops.monsterDieAddCopper({ x, y: 0, z: 2 }, false)
  step(40)
  drops.playCopperMotion()
  const [coin] = coins()
  const heights = Array.from({ length: 150 }, () => {
    step(1)
    return coin.y
  })
  // Coins farther right wait longer after the common 850 ms: 1450 ms in all at x = 0, 1900 ms at x
  // = 3.
  expect(heights.findIndex(y => y > 0) * 33).toBeCloseTo(850 + (x + 4) * 150, -2)
  expect(Math.max(...heights)).toBeCloseTo(height + 0.1, 0.4)
  expect([coin.x, coin.y, coins().length]).toEqual([x, 0, 4])
})

// The end point scales with the screen's shape. At 1600 the factor is 1600 / 1280 = 1.25, which
// gives x = 0.5 * 1.25 and, with a notch of 100 taking 1 off, y = 7.5 * 1.25 = 9.375.
test.each([
  { height: 1280, notch: 0, end: [0.5, 8.5] },
  { height: 1600, notch: 100, end: [0.625, 9.375] },
])('on a screen $height high coins slide off with the map and fly to $end', ({ height, notch, end }) => {
  const { drops, coins, step } = openDrops(0.6)
  stage.fit(720, height)
  dataHub.liuhaiHeigh = notch
  drops.monsterDieAddCopper({ x: 1, y: 0, z: 2 }, false)
  step(40)
  // Taken now, because the coin leaves the root when it is done; its model keeps the last position
  // in the pool.
  const [coin] = coins()
  drops.playCopperMotion()
  drops.mapMove(true)
  step(130)
  expect(coins()).toEqual([])
  expect([coin.x, coin.y]).toEqual(end.map(value => expect.closeTo(value)))
})
