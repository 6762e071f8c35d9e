import type { Hand } from '#boot/dev/hand'
import type { PanelName } from '#boot/dev/nodePaths'
import type { Sample } from '#boot/dev/sample'
import { DAY_SEC, SECOND_MS } from '#core/time/durations'

/** Six and 68 currency units of gold. */
const [SMALL_TOP_UP, LARGE_TOP_UP] = [1001, 1003]

async function passDays(hand: Hand, days: number): Promise<void> {
  for (let day = 0; day < days; day++) await hand.command('time', { skip: DAY_SEC * SECOND_MS })
}

/** Greetings come two seconds after a new day has begun. */
const afterGreetings = (panel: PanelName) => async (hand: Hand) => {
  await hand.run(2500)
  await hand.backTo(panel)
}

const passGates = (hand: Hand) => hand.command('gate', { gate: 20 })

async function rechargeTwoDays(hand: Hand): Promise<void> {
  await hand.command('pay', { product: SMALL_TOP_UP })
  await passDays(hand, 1)
  await hand.command('pay', { product: SMALL_TOP_UP })
}

async function claimFirstDay(hand: Hand): Promise<void> {
  await afterGreetings('jitianGiftPanel')(hand)
  await hand.tap('listView/#0/btn')
  await hand.shown('getItemPanel')
  await hand.backTo('jitianGiftPanel')
}

export default [
  { panel: 'sevenDayStandardPanel', account: 'new', prepare: hand => hand.command('gate', { gate: 40 }) },
  {
    panel: 'sevenLoginPanel',
    account: 'new',
    async prepare(hand) {
      await passGates(hand)
      await hand.closeAll()
      await hand.open('sevenLoginPanel')
      await hand.tap('itemPos1')
      await passDays(hand, 1)
    },
    act: afterGreetings('sevenLoginPanel'),
  },
  { panel: 'cumulativeRechargeGiftPanel', prepare: rechargeTwoDays, act: afterGreetings('cumulativeRechargeGiftPanel') },
  { panel: 'jitianGiftPanel', prepare: rechargeTwoDays, act: claimFirstDay },
  { panel: 'limitTimeSkinPanel', account: 'new', prepare: passGates },
  { panel: 'limitTimeSkinPanel', name: 'reached', prepare: hand => hand.command('pay', { product: LARGE_TOP_UP }) },
  { panel: 'dailyAttendancePanel' },
  {
    panel: 'dailyAttendancePanel',
    name: 'again',
    account: 'new',
    prepare: passGates,
    async act(hand) {
      await hand.tap('listView/#0')
      await hand.shown('getItemPanel')
      await hand.backTo('dailyAttendancePanel')
    },
  },
  {
    panel: 'dailyAttendancePanel',
    name: 'late',
    prepare: hand => passDays(hand, 4),
    act: afterGreetings('dailyAttendancePanel'),
  },
  { panel: 'riskHandbookPanel' },
  {
    panel: 'riskHandbookPanel',
    name: 'new',
    account: 'new',
    prepare: passGates,
    act: hand => hand.drag('listView', { dy: -500 }),
  },
  { panel: 'accumulatedTreasurePanel' },
  { panel: 'createRoleGift', account: 'new', prepare: passGates },
] satisfies Sample[]
