/*
 * Asks questions through a new `TipsManager` for each test and checks the dialog that results.
 * `ask` passes the parameters and waits until the panel has settled; `look` then gathers texts,
 * visible parts, button position and layer for comparison. Answers are given by calling the
 * panel's handlers directly, and a tap beside by an event on the dimmed layer. Several tests ask
 * again while the dialog is open, to show that nothing of the previous question stays behind.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { AlertType } from '#config/panels/alertType'
import { PanelId } from '#config/panels/panelId.table'
import type { Label, Node2D } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { prefabNode, testScreen } from '#testing/testScreen'
import { settle } from '#testing/testViews'
import { DialogTipPanel } from './dialogTipPanel'
import { type DialogParams, TipsManager } from './tipsManager'

const label = (name: string) => prefabNode(name, { k: 'label', t: '' })
/**
 * The x values are the resting places that `rightX` is compared with.
 */
const button = (name: string, x: number) =>
  prefabNode(name, { k: 'btn', x, w: 200, c: [prefabNode('btn', { k: 'img' }), label('label')] })
const tick = prefabNode('checkBox', { h: 40, c: [prefabNode('bg', { k: 'check' }), prefabNode('select', { k: 'img' })] })
const dialog = prefabNode('', {
  c: [
    prefabNode('bg'),
    label('title'),
    label('descLabel'),
    button('leftBtn', 50),
    button('rightBtn', 400),
    tick,
    button('closeBtn', 600),
  ],
})

let screen: ReturnType<typeof testScreen>
let tips: TipsManager

beforeEach(() => {
  screen = testScreen({ panels: { DialogTipPanel: async () => ({ DialogTipPanel }) } })
  screen.files.set('resources/ui/dialogTipPanel/dialogTipPanel.lh', dialog)
  screen.files.set('resources/ui/dialogTipPanel/dialogTipPanel.atlas', {})
  dataHub.selfPlayerInfo.userId = 7
  tips = new TipsManager()
})

/**
 * Gives null once the dialog is closed, which the tests check for, so the cast holds only while it
 * is open.
 */
const panel = () => managerHub.uiManager.getPanel(PanelId.dialogTipPanel) as DialogTipPanel
const ask = async (params: DialogParams) => {
  tips.showDialogTip2(params)
  await settle(screen)
}
/**
 * Needs a loaded dialog, so call it after `ask`.
 */
const node = (path: string) => panel().findChild(path)!.component!
/** What the player reads and may press. */
const look = () => ({
  texts: ['title', 'descLabel', 'rightBtn/label', 'leftBtn/label'].map(path => (node(path) as Label).text),
  shown: ['leftBtn', 'checkBox', 'closeBtn'].filter(name => node(name).visible),
  rightX: panel().findChild('rightBtn')!.getPosition().x,
  isOnTop: (panel().component as Node2D).parent === dataHub.scene2d,
})
/**
 * The look with only a description given: 400 is the prefab's own place for the right button.
 */
const plain = {
  texts: ['10000110', '走吗？', '10000035', '10000033'],
  shown: ['leftBtn', 'closeBtn'],
  rightX: 400,
  isOnTop: false,
}

test('each question begins with the plain look, also in a dialog that is open', async () => {
  await ask({ desc: '走吗？' })
  expect(look()).toEqual(plain)
  // With the left button hidden, the right one moves from 400 to 260, which centres its width of
  // 200 on x = 360.
  await ask({ desc: '断线了', title: '通知', btn1Text: '重连', btn2Text: '-', type: 1, hideCloseBtn: true, isZTop: true })
  expect(look()).toEqual({ texts: ['通知', '断线了', '重连', '-'], shown: [], rightX: 260, isOnTop: true })
  // The type is 1 again, but with `noAlertType` both buttons and the tick box show, and the right
  // button is back at 400.
  await ask({ desc: '打吗？', type: 1, noAlertType: 1 })
  expect([look().shown, look().rightX]).toEqual([['leftBtn', 'checkBox', 'closeBtn'], 400])
  // Ticks the box, so that the next question can prove that the tick is cleared.
  panel().btnClickHandler()
  await ask({ desc: '走吗？' })
  expect([look(), node('checkBox/select').visible]).toEqual([plain, false])
})

test('a tap beside closes a question, but no notice without a close button', async () => {
  const tapBeside = () => {
    const dim = managerHub.uiManager.layer3.childByName('singlePanelBgLayer')!
    dim.emit('click', { type: 'click', stop() {} } as never)
  }
  await ask({ desc: '断线了', type: 1, hideCloseBtn: true, isZTop: true })
  tapBeside()
  expect(panel()).not.toBeNull()
  // Reuses the dialog that the tap left open; being closable must come from the new question, not
  // the old one.
  await ask({ desc: '走吗？' })
  tapBeside()
  expect(panel()).toBeNull()
})

test('a ticked question is silenced by an answer that leads somewhere', async () => {
  const yes = vi.fn()
  await ask({ desc: '', noAlertType: 1, onBtn1Click: yes })
  // Ticking alone silences nothing: the left answer closes the dialog and the question stays
  // allowed.
  panel().btnClickHandler()
  panel().onLeftBtnClick()
  expect([panel(), AlertType.getIsShow(1)]).toEqual([null, true])
  // The right button runs `onBtn1Click`. Without a new tick the question is still allowed, so the
  // earlier tick has not carried over.
  await ask({ desc: '', noAlertType: 1, onBtn1Click: yes })
  panel().onRightBtnClick()
  expect(AlertType.getIsShow(1)).toBe(true)
  // Tick and right answer together switch the question off; `yes` has then run twice, once for
  // each right answer.
  await ask({ desc: '', noAlertType: 1, onBtn1Click: yes })
  panel().btnClickHandler()
  panel().onRightBtnClick()
  expect([yes.mock.calls.length, AlertType.getIsShow(1)]).toEqual([2, false])
})

test('an answer may ask the next question; closing tells who wants to know', async () => {
  const closed = vi.fn()
  // The callback asks again while the first answer is still being handled, so closing the old
  // question must not break the new one.
  await ask({ desc: '1', onBtn1Click: () => tips.showDialogTip2({ desc: '2', onClose: closed }) })
  panel().onRightBtnClick()
  // Question 2 is asked a second time with the same `onClose`, yet one closing gives one call in
  // total: replacing a question does not count as closing it.
  await ask({ desc: '2', onClose: closed })
  expect(look().texts[1]).toBe('2')
  panel().onCloseBtnClick()
  expect([panel(), closed.mock.calls.length]).toEqual([null, 1])
})
