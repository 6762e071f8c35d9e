/*
 * Puts one button on a side page; it sends `mine` without a layout.
 */
import { devCommand } from '#boot/dev/devCommand'
import type { SidePage } from '#engine/browser/sidePages'

export default {
  title: 'Mine',
  actions: [{ name: 'New window, cart team rested', fields: [], run: () => devCommand('mine', {}) }],
} satisfies SidePage
