import { createHash } from 'node:crypto'
import { describe, expect, test } from 'vitest'
import { publishHubs } from '#hubs'
import { CommonUtil } from './commonUtil'
import { lerp } from './math/geometry'

publishHubs({ managerHub: { yuyanbaoManager: { getDescript: (id: number) => `<${id}>` } } as never })
const util = new CommonUtil()

describe('texts and numbers', () => {
  test.each([
    ['{0} {1}', [3], '3 {1}'],
    ['{0}{0}', [5], '55'],
    ['{0}{1}', ['{1}', 'x'], '{1}x'],
    ['{0}!', ["$& $'"], "$& $'!"],
    ['{0}{1}', [null, 0], '{0}0'],
  ])('%s filled with %j is %s', (template, args, text) => {
    expect(util.formatStr(template, args)).toBe(text)
  })

  test.each([
    [99999, '99999'],
    [100000, '10<10000260>'],
    [123456789, '1.234<10000261>'],
    [1.5e12, '1.5<10000262>'],
  ])('%d is shown as %s', (value, text) => {
    expect(util.getKMNumberStr(value)).toBe(text)
  })

  test.each([
    [12.3456, 4, '12.34'],
    [10, 4, '10'],
    [9999.99999, 4, '10000'],
    [123.456, 4, '123.4'],
    [56.789, 2, '56'],
    [5.678, 2, '5.6'],
    [0.5, 2, '0.50'],
    [1234567, 2, '1234567'],
  ])('%d cut to %d digits is %s', (value, digits, text) => {
    expect(util.formatNumber(value, digits)).toBe(text)
  })

  test('bits, the lowest first', () => {
    expect(util.decToBinaryArray(5, 8)).toEqual([1, 0, 1, 0, 0, 0, 0, 0])
    expect(util.decToBinaryArray(2 ** 31, 32).at(-1)).toBe(1)
    expect(() => util.decToBinaryArray(256, 8)).toThrow('输入超出8位整数范围')
  })

  test('MD5 takes the low byte of each character', () => {
    for (const text of ['', 'abc', 'x'.repeat(55), 'y'.repeat(56), 'z'.repeat(1000), 'é中'])
      expect(util.getMd5(text)).toBe(createHash('md5').update(Buffer.from(text, 'latin1')).digest('hex'))
  })
})

describe('geometry', () => {
  test('steps and distances between points off the origin', () => {
    expect([0, 0.25, 1].map(t => lerp(2, 10, t))).toEqual([2, 4, 10])
    expect(util.getVector2Distance({ x: 1, y: -2 }, { x: 4, y: 2 })).toBe(5)
    expect(util.getVector3Distance({ x: 1, y: 2, z: 3 }, { x: 3, y: 5, z: 9 })).toBe(7)
  })

  test('a band holds its edges, whatever its direction', () => {
    expect(util.isPosInRect(2, 3, 0, 9, 0, 0, 5, 4)).toBe(true)
    expect(util.isPosInRect(2.1, 3, 0, 9, 0, 0, 5, 4)).toBe(false)
    expect(util.isPosInRect(0, -1, 0, 9, 0, 0, 5, 4)).toBe(false)
    const slant = Math.SQRT1_2
    expect(util.isPosInRect(5 * slant, 5 * slant, 9, 9, 0, 0, 5, 4)).toBe(true)
    expect(util.isPosInRect(5.1 * slant, 5.1 * slant, 9, 9, 0, 0, 5, 4)).toBe(false)
  })

  test('circles through two points', () => {
    const a = { x: 0, y: 0 }
    const b = { x: 0, y: 6 }
    expect(util.getCenterPoint(a, b, 2)).toEqual([])
    const [middle, right, left] = util.getCenterPoint(a, b, 5)
    expect(middle).toEqual({ x: 0, y: 3 })
    for (const centre of [right, left]) expect(util.getVector2Distance(a, centre)).toBeCloseTo(5, 1)
    expect(util.getCenterPoint(a, { x: 6, y: 0 }, 5)).toHaveLength(2)
  })

  test('steps end at the target', () => {
    expect(util.Vector2MoveTowards({ x: 0, y: 0 }, { x: 3, y: 4 }, 1)).toEqual({ x: 0.6000000000000001, y: 0.8 })
    expect(util.Vector3MoveTowards({ x: 0, y: 0, z: 0 }, { x: 0, y: 3, z: 4 }, 9)).toEqual({ x: 0, y: 3, z: 4 })
  })
})
