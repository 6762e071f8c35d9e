import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { MINUTE_SEC, SECOND_MS } from '#core/time/durations'

const wait = (hand: Hand, minutes: number) => hand.command('time', { skip: minutes * MINUTE_SEC * SECOND_MS })

async function claim(hand: Hand): Promise<void> {
  await hand.tap('listView/#0/gridPos')
  await hand.shown('getItemPanel')
  await hand.backTo('onlineAwardPanel')
}

export default [
  {
    panel: 'onlineAwardPanel',
    async prepare(hand) {
      await wait(hand, 2)
      await hand.open('onlineAwardPanel')
      await claim(hand)
      await wait(hand, 4)
    },
  },
  { panel: 'onlineAwardPanel', name: 'finished', prepare: hand => wait(hand, 31), act: claim },
] satisfies Sample[]
