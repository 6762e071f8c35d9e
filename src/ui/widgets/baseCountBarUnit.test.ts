/*
 * Taps, holds and types on a count bar built from a small prefab, and checks the amount, the text
 * shown and the tips at the bounds. Events are emitted straight on the components, and time passes
 * only through `step`, so the pace of a held button can be measured. The screen and the list of
 * tips are new for each test.
 */
import { beforeEach, expect, test } from 'vitest'
import { Prefab, type TextInput } from '#engine'
import { Touch } from '#engine/2d/touch'
import { managerHub } from '#hubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { BaseCountBarUnit } from './baseCountBarUnit'

const button = (i: number) => prefabNode(`btn${i}`, { k: 'btn', c: [prefabNode('label', { k: 'label', t: '' })] })
const prefab = prefabNode('', {
  c: [prefabNode('label', { k: 'label', t: '' }), prefabNode('inputLabel', { k: 'input' }), ...[1, 2, 3, 4, 5].map(button)],
})

let screen: ReturnType<typeof testScreen>
let tips: string[]
beforeEach(() => {
  screen = testScreen()
  tips = []
  managerHub.tipsManager.showFloatDesc = id => tips.push(String(id))
})

const make = (useInput = false) => {
  const node = managerHub.tCreator.createNode(new Prefab('', prefab).create())
  screen.root.addChild(node.component!)
  return new BaseCountBarUnit(node, useInput)
}
const touch = (bar: BaseCountBarUnit, name: string, type: 'press' | 'release' | 'click') => {
  const { component } = bar.findChild(name)!
  const event = new Touch(1, component!)
  event.type = type
  component!.emit(type, event)
}
const textOf = (bar: BaseCountBarUnit) => bar.ui.label.component!.text

// With 0 at hand the maximum beats the minimum of 1, and only the fourth button tells so, as the
// third is quiet at 0. With 25, three taps of +10 give 11, 21 and a capped 25, and the next one
// brings the tip. The fifth button shows no tip at the bound.
test.each<[most: number, taps: string, amounts: number[], told: string[]]>([
  [0, '1 2 3 4', [0, 0, 0, 0], ['10000396']],
  [25, '4 4 4 4', [11, 21, 25, 25], ['10000396']],
  [25, '3 3 3 3 1 2 1', [2, 3, 4, 5, 1, 1, 1], ['10000395', '10000395']],
  [25, '5 5 2', [25, 25, 24], []],
])('with %i at hand the buttons %s lead to %j', (most, taps, amounts, told) => {
  const bar = make()
  bar.setMaxCount(most)
  const counts = taps.split(' ').map(i => {
    touch(bar, `btn${i}`, 'click')
    return bar.getCurCount()
  })
  expect([counts, tips, textOf(bar)]).toEqual([amounts, told, `${amounts.at(-1)}/${most}`])
})

test('a held button goes on faster and faster up to the bound, and afresh after its release', () => {
  const bar = make()
  bar.setPressClick(true)
  bar.setMaxCount(20)
  const times: number[] = []
  bar.setListner(() => times.push(screen.services.frame.now), bar)
  touch(bar, 'btn3', 'press')
  screen.services.step(1000, 10)
  const gaps = times.slice(1).map((time, i) => Math.round((time - times[i]) / 10) * 10)
  // Each step takes 30 off the pause, down to the floor of 40.
  expect(gaps.slice(0, 4)).toEqual([350, 320, 290, 260])
  expect(gaps.at(-1)).toBe(40)
  // The first step refused at 20 takes the press callback away, so one tip appears however long
  // the button is held.
  expect([bar.getCurCount(), tips]).toEqual([20, ['10000396']])
  touch(bar, 'btn3', 'release')
  bar.setMaxCount(30)
  touch(bar, 'btn3', 'press')
  // These 370 milliseconds have room for one step at the first pause of 350. At the pace of 40
  // reached before, the amount would pass 21.
  screen.services.step(37, 10)
  expect(bar.getCurCount()).toBe(21)
})

test('a typed amount is capped at once; the bounds have texts of their own', () => {
  const bar = make(true)
  bar.setMaxCount(36)
  bar.setTipLangId(10000397, 10000398)
  const input = bar.ui.inputLabel.component as TextInput
  const type = (text: string) => {
    input.text = text
    input.emit('input', text)
    return [input.text, bar.getCurCount()]
  }
  input.emit('focus', input)
  // The entries are evaluated in order, so '1' is read before anything is typed. Of '12/36' the
  // leading 12 counts, empty text gives 0 although the minimum is 1, and 99 is cut to 36.
  expect([input.text, type('12/36'), type(''), type('99')]).toEqual(['1', ['12', 12], ['0', 0], ['36', 36]])
  input.emit('blur', input)
  expect(input.text).toBe('36/36')
  touch(bar, 'btn4', 'click')
  expect(tips).toEqual(['10000398'])
})
