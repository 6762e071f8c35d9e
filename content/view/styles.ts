import type { TextStyle } from '#engine/formats'
import { INK, TEXT } from '../paint/theme'

/** Text styles by purpose. On paper, texts are brown without an outline; over pictures, light with a dark outline. */
export const styles = {
  title: { size: 38, color: '#fffdf0', out: '#1f2470', ow: 6, bold: true },
  heading: { size: 30, color: '#fff6d8', out: INK, ow: 5, bold: true },
  name: { size: 26, color: TEXT.normal, bold: true },
  body: { size: 22, color: TEXT.normal },
  small: { size: 19, color: TEXT.soft },
  good: { size: 22, color: TEXT.good, bold: true },
  bad: { size: 22, color: TEXT.bad, bold: true },
  /** On tabs. The game sets the colours of the selected tab and the others. */
  tab: { size: 25, color: '#fbe6bd', bold: true },
  /** Numbers on icons and plates. */
  num: { size: 22, color: '#fffef2', out: INK, ow: 4, bold: true },
  gold: { size: 24, color: '#ffe25e', out: '#6b2c08', ow: 5, bold: true },
  /** Over the battle. */
  hud: { size: 20, color: '#ffffff', out: '#2b1638', ow: 4, bold: true },
} as const satisfies Record<string, TextStyle>
export type StyleName = keyof typeof styles
