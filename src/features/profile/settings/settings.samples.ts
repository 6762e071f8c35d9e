/*
 * Two panel samples, the first of which also taps a row's toggle.
 */
import type { Sample } from '#boot/dev/sample'

export default [{ panel: 'settingPanel', act: hand => hand.tap('row3/toggle') }, { panel: 'ecoProPanel' }] satisfies Sample[]
