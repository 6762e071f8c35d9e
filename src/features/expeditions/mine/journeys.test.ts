/*
 * Plays the mine through its screen, with taps and drags, and checks the requests sent, the texts
 * shown and the state in dataHub. Each test opens its own client with inMine, which lays out a
 * known board, so cells can be named by fixed columns and rows. Motions take time, so tests wait
 * with idle, or let the clock run, before they look at a result. Amounts are mostly compared with
 * values read at the start.
 */
import { expect, test } from 'vitest'
import { middleOf } from '#boot/dev/nodePaths'
import { ItemId as I, PayType } from '#config/items/itemId.table'
import { now } from '#core/time/systemDateInfo'
import { stage } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { countOf, take } from '#server/features/gear/bag'
import { closeOffers } from '#testing/screen/heroTab'
import { enterMode } from '#testing/screen/modes'
import { grantPayments, moneyOf, takeAwards } from '#testing/screen/shopping'
import { type ScreenClient, screenClient } from '#testing/screenClient'
import { MineAutoMessage, MineFuncRequest } from './messages'

const [SHRUB, THORNS, COPPER] = [1, 2, 11]
/** An open first column and a way into row 3, which passes a chest. */
const LANE = [
  [0, SHRUB, SHRUB, SHRUB, SHRUB, SHRUB],
  [0, SHRUB, 101, 103, SHRUB, SHRUB],
  [0, COPPER, 102, 104, SHRUB, SHRUB],
  [0, 0, 0, THORNS, 0, 0],
  [0, SHRUB, SHRUB, SHRUB, SHRUB, SHRUB],
  [SHRUB, SHRUB, SHRUB, SHRUB, SHRUB, COPPER],
]

/**
 * The board is set before the mode is entered, so the screen opens on it. Each inner array is a
 * row, and cell counts from 1: cell 4, 4 of LANE is LANE[3][3], the thorns.
 */
async function inMine(rows = LANE) {
  const client = await screenClient()
  await client.command('mine', { rows })
  await enterMode(client, '秘境花园', 'mineMainPanel')
  return client
}

/** The middle of a cell on the screen, counted from 1. */
const cell = (client: ScreenClient, column: number, row: number) =>
  client.node('center/content').toStage(column * 100 - 50, row * 135 - 67)
/**
 * Reads the client's list of items, whereas countOf reads the bag of the server's player.
 */
const have = (itemId: number) => dataHub.itemInfoList.getItemCount(itemId)
/**
 * The motion type is null while no motion runs.
 */
const idle = (client: ScreenClient) => client.until(() => dataHub.mineInfo.currentPlayMotionType === null)
/**
 * Sickle, potion, cart and cart team share this one request, so an empty list shows that no use
 * was sent.
 */
const requests = (client: ScreenClient) => client.game.script.received(MineFuncRequest)

/**
 * The drag takes a distance, not a target, so the cell's place is turned into an offset from the
 * middle of the source.
 */
async function dragOnto(client: ScreenClient, source: string, column: number, row: number) {
  const node = client.node(source)
  const [from, to] = [node.toStage(node.width / 2, node.height / 2), cell(client, column, row)]
  await client.drag(source, { dx: to.x - from.x, dy: to.y - from.y })
}

test('the sickle digs on until the board scrolls, and opens a chest that has half scrolled past', async () => {
  const client = await inMine()
  const start = dataHub.mineInfo.currentMetres
  const [sickles, copper] = [have(I.LIAN_DAO_ID), moneyOf(PayType.Copper)]
  await client.tap(cell(client, 2, 3))
  expect([client.text('floatLayer'), moneyOf(PayType.Copper) - copper, client.panels[0]]).toEqual([
    '50万',
    500_000,
    'mineMainPanel',
  ])
  await client.run(1000)
  expect(client.text('floatLayer')).toBe('')

  // The first cut leaves the thorns standing, so the metres stay the same. The second opens column
  // 4, and the board moves on by 3 columns of 100 each, hence the x of -300.
  await client.tap(cell(client, 4, 4))
  expect(dataHub.mineInfo.currentMetres).toBe(start)
  await client.tap(cell(client, 4, 4))
  await idle(client)
  expect([dataHub.mineInfo.currentMetres - start, client.node('center/content/cells').x]).toEqual([3, -300])

  // Column 4 now stands first on the screen, so this tap on column 1 hits the chest, and the
  // request names start + 4.
  await client.tap(cell(client, 1, 2))
  await takeAwards(client)
  expect(requests(client).at(-1)).toEqual({ kind: 4, column: start + 4, row: 2 })
  // One sickle went on the copper and two on the thorns; the chest cost none.
  expect(have(I.LIAN_DAO_ID)).toBe(sickles - 3)

  await client.tap('down/closeBtn')
  await enterMode(client, '秘境花园', 'mineMainPanel')
  // This is the chest's other row, which was cleared along with the one tapped.
  await client.tap(cell(client, 1, 3))
  expect(client.texts()).toContain('这里已经清理干净了')
})

// The third value is an item that the player has to lack. Without it the refusal comes from the
// cell or the card: cell 6, 1 is shut in by shrubs, cell 2, 1 is no open ground, and row 6 begins
// with a shrub that stops the cart.
test.each<[string, (client: ScreenClient) => Promise<void>, number?]>([
  ['照不到光', client => client.tap(cell(client, 6, 1))],
  ['已经清理', client => client.tap(cell(client, 1, 1))],
  ['只能洒在空地', client => dragOnto(client, 'down/boonBtn', 2, 1)],
  ['入口被挡住', client => dragOnto(client, 'center/car0', 3, 6)],
  ['镰刀不足', client => client.tap(cell(client, 2, 1)), I.LIAN_DAO_ID],
  ['药水不足', client => dragOnto(client, 'down/boonBtn', 1, 1), I.CLEAR_CRASS_DRUG],
  ['小车不足', client => dragOnto(client, 'center/car0', 3, 2), I.CLEAR_CRASS_CAR],
  ['激活花园月卡', client => client.tap('autoBtn')],
])('a use that is refused says "%s" and sends nothing', async (message, use, lacking) => {
  const client = await inMine()
  // The whole stock is taken on the server, and the run that follows gives the client time to
  // learn of it before the use.
  if (lacking) take(client.player, [{ itemId: lacking, count: countOf(client.player, lacking) }])
  await client.run()
  await use(client)
  expect([client.texts().join(), requests(client)]).toEqual([expect.stringContaining(message), []])
  expect([client.isShown('center/car0'), client.isShown('down/boonBtn/icon'), client.isShown('dragLayer')]).toEqual([
    true,
    true,
    false,
  ])
})

test.each(['down/boonBtn', 'center/car0'])('when a call interrupts its drag, %s goes back unused', async source => {
  const client = await inMine()
  const [from, to] = [middleOf(client.node(source)), cell(client, 1, 3)]
  // The pointer is moved by hand so that the touch can be cancelled instead of released. Cell 1, 3
  // is open ground in an open row, where a release could have used the tool.
  stage.pointers.down(1, from.x, from.y)
  stage.pointers.move(1, to.x, to.y)
  expect(client.isShown('dragLayer')).toBe(true)
  stage.pointers.cancelAll()
  await client.run()
  expect([requests(client), client.isShown('dragLayer')]).toEqual([[], false])
})

test('the bomb is dropped on open ground, a cart is tapped twice, and the cart team rests after its run', async () => {
  const client = await inMine()
  const start = dataHub.mineInfo.currentMetres
  await dragOnto(client, 'down/boonBtn', 2, 4)
  await takeAwards(client)
  expect([requests(client), client.text('down/boonBtn/label')]).toEqual([[{ kind: 2, column: start + 2, row: 4 }], '6'])

  // A new board keeps what the bomb cleared from affecting the cart.
  await client.command('mine', { rows: LANE })
  await client.tap('center/car2')
  await client.tap(cell(client, 2, 1))
  // While a cart is chosen, a tap on a cell that could be dug sends nothing and keeps the choice;
  // the one request is still the bomb's.
  expect([requests(client).length, client.isShown('center/carSelect')]).toEqual([1, true])
  await client.tap('center/car2')
  await takeAwards(client)
  expect([requests(client).at(-1)?.kind, client.text('carLayer/carNumLabel'), client.isShown('center/car2')]).toEqual([
    3,
    '8',
    true,
  ])

  await client.tap('carLayer/carTeamBox')
  await client.tap('=确定')
  // The cart team has no target cell, so its column and row are 0.
  expect([requests(client).at(-1), client.isShown('center/carLabelImg')]).toEqual([{ kind: 5, column: 0, row: 0 }, true])
  await idle(client)
  expect(client.text('mineMainPanel:carLayer/carTeamPao')).toMatch(/^0?7\D+59/)
})

test('an award that has floated does not float again when a cart passes', async () => {
  const client = await inMine([[0, COPPER, SHRUB, SHRUB, SHRUB, SHRUB], ...Array(5).fill(Array(6).fill(SHRUB))])
  await client.tap(cell(client, 2, 1))
  await client.run(1000)
  await client.tap('center/car0')
  await client.tap('center/car0')
  await client.until(() => {
    // Checked at each poll, so a text that floats for a moment during the cart's run is noticed
    // too, not just one left at the end.
    expect(client.text('floatLayer')).toBe('')
    return dataHub.mineInfo.currentPlayMotionType === null
  })
})

test('the card is paid and claimed, raises cap and awards, and digs whole windows', async () => {
  const client = await inMine()
  const paid = grantPayments(client)
  const cap = () => Number(client.text('mineMainPanel:down/countLabel').split('/')[1])
  const [before, start] = [cap(), dataHub.mineInfo.currentMetres]
  await client.tap('btnLayer/cardBtn')
  // The three taps pay, claim, and try to claim again; one payment of 68 is recorded, and the
  // button ends as claimed.
  await client.tap('oneKeyBuyBtn')
  await takeAwards(client)
  await client.tap('oneKeyBuyBtn')
  await takeAwards(client)
  await client.tap('oneKeyBuyBtn')
  expect([paid, client.text('oneKeyBuyBtn'), client.text('timeDownLabel')]).toEqual([[68], '已领取', '剩余30天'])
  await client.until(() => !client.isOpen('targetFloatTip'))
  await client.tapOutside()
  await client.tap(cell(client, 2, 3))
  // The same copper gives 50万 without the card, so the card adds a tenth.
  expect([cap() - before, client.text('floatLayer')]).toEqual([30, '55万'])

  // Two rounds of 6 columns each make the 12 metres expected below.
  for (let round = 0; round < 2; round++) {
    await client.tap('autoBtn')
    await client.tap('=确定')
    await takeAwards(client)
  }
  // Cells that have scrolled away must lose their views: there are as many as the window has
  // cells, and they lie within the six columns or one column to the left.
  const views = client.node('center/content/cells').children.filter(({ name }) => name.startsWith('cell'))
  expect([dataHub.mineInfo.currentMetres - start, views.length]).toEqual([12, dataHub.mineInfo.getWindow().length])
  expect(views.every(({ x }) => x >= -100 && x < 600)).toBe(true)
})

test('the gift closes at midnight, and is then paid once and claimed', async () => {
  const client = await inMine()
  const paid = grantPayments(client)
  const carts = have(I.CLEAR_CRASS_CAR)
  // The clock is set to 8 seconds before midnight. GetTimeLeftDown gives seconds and the command
  // takes milliseconds, hence the factor of 1000.
  await client.command('time', { to: (dataHub.gardenActivityInfo.GetTimeLeftDown(now()) - 8) * 1000 })
  await client.tap('btnLayer/baoBtn')
  await client.shown('gardenActivityGiftPanel')
  await client.until(() => !client.isOpen('gardenActivityGiftPanel'), 'midnight')
  await client.backTo('mineMainPanel')

  await client.tap('btnLayer/baoBtn')
  // The first tap pays and adds no carts, the second claims 5, and the third changes nothing.
  await client.tap('buyBtn')
  expect([client.text('buyBtn'), have(I.CLEAR_CRASS_CAR)]).toEqual(['领取', carts])
  await client.tap('buyBtn')
  await takeAwards(client)
  await client.tap('buyBtn')
  expect([paid, client.text('buyBtn'), have(I.CLEAR_CRASS_CAR)]).toEqual([[30], '已领取', carts + 5])
})

test('a new day leaves the chosen tool and a running motion alone', async () => {
  const client = await inMine()
  await client.tap('down/boonBtn')
  // The frame's x tells which tool is chosen, so a renewal that reset the choice would move it.
  const frame = client.node('down/selectImg').x
  managerHub.uiManager.renewPanels()
  expect(client.node('down/selectImg').x).toBe(frame)

  await dragOnto(client, 'down/boonBtn', 3, 4)
  // Short enough that the potion's motion is still running when the panels are renewed; idle then
  // returns only if it comes to its end.
  await client.run(200)
  expect(dataHub.mineInfo.currentPlayMotionType).toBe(dataHub.mineInfo.BOON_Type)
  managerHub.uiManager.renewPanels()
  await idle(client)
})

/** Opens the way through the thorns, and returns while the board scrolls after the player. */
async function advance(client: ScreenClient) {
  await client.tap(cell(client, 4, 4))
  await idle(client)
  // Sent without a tap. The metres have not changed after the first cut, so metres + 4 is still
  // the column of the thorns, and this second cut opens it.
  managerHub.copyMessageSender.sendMineFunc(dataHub.mineInfo.DAO_Type, dataHub.mineInfo.currentMetres + 4, 4)
  await client.until(() => client.node('center/content/cells').x < 0, 'the scroll')
}

/**
 * Pushes an award that no use by the player asked for, which starts a motion of its own.
 */
const digByItself = (client: ScreenClient) =>
  client.push(MineAutoMessage, { metres: 0, sickles: 0, awards: [{ itemId: I.RESEARCH_ITEM_ID, count: 1 }] })

test('leaving in the middle of a motion, and a lost connection, lock no tool and show no award later', async () => {
  const client = await inMine()
  // Each move leaves a different motion running: a potion, a scrolling board, an award from the
  // server. After the return the board must stand at 0, and 3 seconds later no late award may have
  // opened a panel over the mine.
  for (const move of [() => dragOnto(client, 'down/boonBtn', 3, 4), () => advance(client), () => digByItself(client)]) {
    await client.command('mine', { rows: LANE })
    await move()
    expect(dataHub.mineInfo.currentPlayMotionType).not.toBeNull()
    await client.tap('down/closeBtn')
    await enterMode(client, '秘境花园', 'mineMainPanel')
    expect(client.node('center/content/cells').x).toBeCloseTo(0)
    await client.run(3000)
    expect(client.panels[0]).toBe('mineMainPanel')
  }
  await client.command('mine', { rows: LANE })
  // The tap lost with the connection must not have used up the copper, so the same tap afterwards
  // still floats 50万.
  await client.loseConnection(() => client.tap(cell(client, 2, 3)))
  await closeOffers(client, 'mineMainPanel')
  await client.tap(cell(client, 2, 3))
  expect(client.text('floatLayer')).toBe('50万')

  // The line is mute just for this tap, so the motion waits for an answer until the renewal of the
  // panels releases it.
  client.line.isMute = true
  await client.tap(cell(client, 2, 1))
  client.line.isMute = false
  expect(dataHub.mineInfo.currentPlayMotionType).not.toBeNull()
  managerHub.uiManager.renewPanels()
  expect(dataHub.mineInfo.currentPlayMotionType).toBeNull()

  const used = requests(client).length
  // The delay stretches the reconnection, so that a tap falls within it; that tap must not become
  // a request.
  client.line.delayMs = 500
  client.player.drop()
  await client.until(() => dataHub.isResuming)
  await client.tap(cell(client, 2, 1))
  expect(requests(client)).toHaveLength(used)
})

test.each([
  ['stays in', false],
  ['leaves', true],
])('what was dug by an answer that was lost is on the board, for who %s the mine meanwhile', async (_, leaves) => {
  const client = await inMine()
  const start = dataHub.mineInfo.currentMetres
  await client.tap(cell(client, 4, 4))
  await idle(client)
  // Only the answer to the second cut is lost, so the server has opened the thorns while the
  // client has not heard of it. The 3 metres below show that the client took over the server's
  // board.
  await client.loseAnswers(async () => {
    await client.tap(cell(client, 4, 4))
    if (leaves) await client.tap('down/closeBtn')
  })
  if (leaves) await enterMode(client, '秘境花园', 'mineMainPanel')
  await closeOffers(client, 'mineMainPanel')
  expect(dataHub.mineInfo.currentMetres - start).toBe(3)
  await client.tap(cell(client, 1, 2))
  await takeAwards(client)
})

test('a whole map that comes while the board scrolls locks no tool', async () => {
  const client = await inMine()
  await advance(client)
  expect(dataHub.mineInfo.currentPlayMotionType).not.toBeNull()
  // The new map arrives during the scroll. The copper of its cell 2, 3 can be dug only if the old
  // motion no longer holds the tools.
  await client.command('mine', { rows: LANE })
  await client.tap(cell(client, 2, 3))
  expect(client.text('floatLayer')).toBe('50万')
})

test('research lights the line to the next row and raises the cap of the sickles', async () => {
  const client = await inMine()
  const cap = () => client.text('mineMainPanel:down/countLabel').split('/')[1]
  expect(cap()).toBe('66')
  await client.tap('carLayer/gotoUpgrade')
  await client.tap('=磨砺镰刃')
  await client.tap('panelLayer/cailiaoLayer/btn')
  // One level adds 2: the bonus is now 8 and would next be 10, which takes the cap from 66 to the
  // 68 read at the end.
  expect(client.text('panelLayer/propLabel')).toBe('镰刀上限+8（+10）')
  await client.tapOutside()

  await client.tap('=轻装上阵')
  expect([client.isShown('panelLayer/cailiaoLayer'), client.text('panelLayer/kejiLayer/needSkillLayer1')]).toEqual([
    false,
    '识矿之眼达到3级',
  ])
  await client.tapOutside()
  const isLit = () => client.isShown('researchSkillPanel:skillList/lines/#2/line11')
  expect(isLit()).toBe(false)
  await client.tap('=识矿之眼')
  // Three levels meet the need shown above, 识矿之眼 at level 3, and so light the line.
  for (let level = 0; level < 3; level++) await client.tap('panelLayer/cailiaoLayer/btn')
  await client.tapOutside()
  expect(isLit()).toBe(true)
  await client.tap('=轻装上阵')
  // Leaves 120 of the material, enough for one level but not for two, so the second tap opens
  // itemGetPathPanel and the level stays at 1.
  take(client.player, [{ itemId: I.RESEARCH_ITEM_ID, count: countOf(client.player, I.RESEARCH_ITEM_ID) - 120 }])
  await client.tap('panelLayer/cailiaoLayer/btn')
  await client.tap('panelLayer/cailiaoLayer/btn')
  expect([dataHub.researchInfo.getGroupIdLevel(31), client.panels[0]]).toEqual([1, 'itemGetPathPanel'])
  await client.closeAll()
  await enterMode(client, '秘境花园', 'mineMainPanel')
  expect(cap()).toBe('68')
})
