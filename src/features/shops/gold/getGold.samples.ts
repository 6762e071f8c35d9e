import type { Sample } from '#boot/dev/sample'

export default [{ panel: 'getGoldPanel' }] satisfies Sample[]
