import { linear, picture, rect } from '../paint/svg'
import type { SharedSheet } from './sheet'

const ground = (w: number, h: number) =>
  picture(w, h, () => rect(0, 0, w, h, h / 2, '#2a1610') + rect(1, 1, w - 2, h - 2, h / 2, '#4b3226'))
const fill = (w: number, h: number, colours: string) =>
  picture(
    w,
    h,
    () => rect(0, 0, w, h, h / 2, linear(colours)) + rect(2, h * 0.15, w - 4, h * 0.28, h * 0.14, '#fff', { opacity: 0.55 }),
  )

/** Bars over the fighters, drawn one pixel above the other. */
export default {
  pictures: () => ({
    jindutiaobg: ground(66, 9),
    diaoxue: fill(64, 7, '#fff4c0 #ffd36a'),
    jindutiaoL: fill(64, 7, '#c9ff7a #5fce2c@0.5 #2f8f1e'),
    jindutiaoH: fill(64, 7, '#ffb09a #f2432e@0.5 #a8191c'),
    jindutiaobg2: ground(64, 5),
    jindutiao2: fill(62, 3, '#ffe27a #ff9a1f'),
    jindutiao3: fill(62, 3, '#d8f4ff #58b4ff'),
  }),
} satisfies SharedSheet
