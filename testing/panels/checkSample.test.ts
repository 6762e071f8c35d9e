import { expect, test } from 'vitest'
import { openPanel } from '#boot/dev/nodePaths'
import type { AnySample } from '#boot/dev/sample'
import { platform } from '#core/platform'
import { text } from '#core/text/yuyanbaoManager'
import { Image2D, Label, Node2D, stage } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '../screenClient'
import { type Canvas, checkSample } from './checkSample'

// Each case spoils a sound dialog in one way, at every opening.

const panel = () => openPanel('dialogTipPanel')!
const add = <T extends Node2D>(node: T, values: Partial<T>) =>
  panel().component!.addChild(Object.assign(node, { name: 'extra', x: 0, y: -200, ...values }))
const label = (text: string, values: Partial<Label> = {}) => add(new Label(), { fontSize: 24, text, ...values })
const box = (values: Partial<Node2D> = {}) => add(new Node2D(), { width: 80, height: 80, ...values })
const button = (values: Partial<Node2D> = {}) => box({ kind: 'btn', ...values }).on('click', () => {})

function offer(skin: string): void {
  const node = box({ kind: 'btn' })
  node.on('click', () => {})
  node.addChild(Object.assign(new Image2D(), { skin: `resources/ui/common/common/${skin}.png` }))
  node.addChild(Object.assign(new Label(), { fontSize: 24, text: '领取' }))
}

function spoilt(spoil: () => unknown): AnySample {
  return {
    panel: 'dialogTipPanel',
    async open(hand) {
      await hand.open('dialogTipPanel', { desc: '好' })
      spoil()
    },
  }
}

const LONG = '很长很长很长很长的名字'
const cases: [name: string, spoil: () => unknown, fault: RegExp | null][] = [
  ['nothing', () => {}, null],
  ['a bare text id', () => label(text(987654)), /^extra: shows the bare text id 987654/],
  ['a round amount', () => label('10000000'), null],
  ['an unfilled placeholder', () => label('还差{0}级'), /^extra: .* holds "\{0\}"/],
  ['a missing value', () => label(`战力${Number.NaN}`), /holds "NaN"/],
  ['a shrunk text', () => label(LONG, { width: 150, overflow: 'shrink' }), /shrunk to 13.6 px/],
  ['a text that shrinks a little', () => label(LONG, { width: 240, overflow: 'shrink' }), null],
  ['a clipped text', () => label(LONG, { width: 100, height: 40, overflow: 'hidden' }), /is cut by extra/],
  ['a shortened text', () => label(LONG, { width: 100, overflow: 'ellipsis' }), /ends in dots/],
  ['a text over the edge', () => label(LONG, { x: 600 }), /cut by the edge of the screen/],
  ['a text on another', () => [label('上面'), label('下面', { x: 20, name: 'upper' })], /^upper: "下面" lies on "上面" of extra/],
  ['an allowed overlap', () => [label('上面', { allow: { overlap: 'a stamp' } }), label('下面')], null],
  ['a hidden text on another', () => [label('上面'), label('下面', { visible: false })], null],
  ['a button without a handler', () => box({ kind: 'btn' }), /^extra: the button has no handler/],
  ['a button off the screen', () => button({ x: -300 }), /off the screen/],
  ['a covered button', () => [button(), box({ name: 'lid', touchEnabled: true })], /^extra: .* covered by .*lid/],
  ['a claim that is not green', () => offer('btn_yellow'), /^extra: "领取" stands on btn_yellow/],
  ['a green claim', () => offer('btn_green_s'), null],
  ['a missing picture', () => add(new Image2D(), { skin: 'resources/ui/common/common/none.png' }), /missing picture/],
  ['an error', () => panel().startTimer(10, () => JSON.parse('{')), /SyntaxError/],
  ['a panel that closes', () => panel().startTimer(100, panel().closePanel), /has closed again/],
  ['a deed repeated', () => (panel().askServer = () => managerHub.commonMessageSender.sendTitleUp()), /^repeats request \d+ by/],
  ['a listener left', () => dataHub.selfPlayerInfo.on('some', panel(), () => {}), /listener to some of DialogTipPanel is left/],
  ['a tick left', () => managerHub.tickManager.addTick(function blink() {}, {}), /tick blink of Object is left/],
  ['a timer left', () => platform.timer.once(600_000, new (class Alarm {})(), () => {}), /timer of Alarm is left/],
  ['a node left', () => stage.root.addChild(Object.assign(new Node2D(), { name: 'stray' })), /node stray is left/],
]

test.each(cases)('the checks of a panel judge %s rightly', async (_name, spoil, fault) => {
  const faults = await checkSample(await screenClient(), spoilt(spoil))
  expect(faults.slice(0, 1)).toEqual(fault ? [expect.stringMatching(fault)] : [])
})

test('the checks of a panel report that it does not open', async () => {
  const faults = await checkSample(await screenClient(), { panel: 'dialogTipPanel', open() {} })
  expect(faults).toEqual([expect.stringContaining('waited in vain for dialogTipPanel to open')])
})

test('the checks of a panel report too many draw calls, and textures that pile up', async () => {
  const textures: object[] = []
  const canvas: Canvas = { look: async () => 41, textures: async () => [...textures] }
  const sample = spoilt(() => textures.push({}))
  expect(await checkSample(await screenClient(), sample, canvas)).toEqual([
    'takes 41 draw calls, more than 40',
    'a texture is left behind with each opening',
  ])
})

test('textures that the battle loads between the openings are not held against the panel', async () => {
  const ofBattle: object[] = []
  async function textures(): Promise<object[]> {
    if (panel()) return [...ofBattle, {}]
    ofBattle.push({})
    return [...ofBattle]
  }
  const sample = spoilt(() => {})
  expect(await checkSample(await screenClient(), sample, { look: async () => 1, textures })).toEqual([])
})
