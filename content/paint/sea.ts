import { object } from './objects'
import { circle, ellipse, linear, type Picture, path, picture, rect, repeat, stroke } from './svg'
import { darker, INK, type Shades } from './theme'

/** By the hour of the day: sky, sun and water. */
const HOURS: readonly (readonly [sky: string, sun: string, water: Shades])[] = [
  ['#4aa8f5 #d3f2ff', '#fffbd0', ['#7fe0f5', '#2f9fe0', '#1b5fae']],
  ['#f78fb0 #ffe3b0', '#fff3c0', ['#8fe8d8', '#2fb8b0', '#15707f']],
  ['#7f94c8 #e4f1ff', '#ffffff', ['#c4e8ff', '#6aa8dc', '#39629f']],
  ['#6a4fb8 #ff9a5a', '#ffe27a', ['#f0a8a0', '#8a5fb8', '#3d2f80']],
  ['#141a52 #3d4fa8', '#f4f1d8', ['#5f7fd8', '#27408f', '#121d55']],
]

/** A ship before an isle, 379 x 144; the hour counts from 1. */
export function seaBanner(hour: number): Picture {
  const [sky, sun, [light, mid, dark]] = HOURS[hour - 1]
  const wave = (i: number) =>
    path(`M${(i * 97) % 350} ${84 + ((i * 29) % 54)} q7 -6 14 0 q7 6 14 0`, 'none', { ...stroke(light, 2.5), opacity: 0.8 })
  const paint = () =>
    rect(0, 0, 379, 76, 0, linear(sky)) +
    circle(96 + hour * 34, 30, 17, sun) +
    ellipse(320, 76, 70, 24, darker(mid, 0.25)) +
    rect(0, 72, 379, 72, 0, linear(`${light} ${mid}@0.3 ${dark}`)) +
    repeat(14, wave) +
    object('galleon', 'wood', 150, 4, 96) +
    rect(2, 2, 375, 140, 17, 'none', stroke(INK, 4))
  return picture(379, 144, paint, { round: 18 })
}
