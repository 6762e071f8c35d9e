import type { Sample } from '#boot/dev/sample'

export default [{ panel: 'tjzrPanel', act: hand => hand.tap('list/#0/xiaojiantouxia') }] satisfies Sample[]
