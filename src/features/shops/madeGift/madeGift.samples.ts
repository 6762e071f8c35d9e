/*
 * Opens the two custom pack panels; the choice panel is reached by a tap, as it closes itself
 * without a pack.
 */
import type { Sample } from '#boot/dev/sample'

export default [
  { panel: 'madeGiftTabView' },
  {
    panel: 'madeGiftChoosePanel',
    async open(hand) {
      await hand.open('madeGiftTabView')
      await hand.tap('itemList/#2/btn')
    },
    async act(hand) {
      for (const path of ['itemList/#0/gridPos', 'btn1', 'itemList/#1/gridPos']) await hand.tap(path)
    },
  },
] satisfies Sample[]
