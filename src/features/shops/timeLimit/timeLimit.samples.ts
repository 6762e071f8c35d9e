import type { Sample } from '#boot/dev/sample'

export default [
  {
    panel: 'timeLimitGiftPanel',
    async prepare(hand) {
      for (const id of [101, 102, 103]) await hand.command('offer', { id })
      await hand.shown('timeLimitGiftPanel')
    },
    act: hand => hand.tap('arrow2'),
  },
] satisfies Sample[]
