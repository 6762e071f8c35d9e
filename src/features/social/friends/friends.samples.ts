import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

const unlock = (hand: Hand) => hand.command('gate', { gate: 21 })

async function exchangeGifts(hand: Hand): Promise<void> {
  for (const row of [0, 0, 1]) {
    await hand.tap(`itemList/#${row}/friendLayer`)
    await hand.backTo('friendTabView')
  }
}

async function useFreeRefreshes(hand: Hand): Promise<void> {
  while (!hand.isShown('timeLabel')) await hand.tap('addBtn')
}

export default [
  { panel: 'friendTabView', act: exchangeGifts, restMs: 4000 },
  { panel: 'friendTabView', name: 'empty', account: 'new', prepare: unlock },
  { panel: 'friendTuijianView' },
  { panel: 'friendTuijianView', name: 'paid', act: useFreeRefreshes },
  { panel: 'friendRequestTabView' },
] satisfies Sample[]
