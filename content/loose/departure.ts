import { meadowScene } from '../paint/landscapes'
import { photo } from '../paint/photos'
import { blur, ellipse, type Picture, picture } from '../paint/svg'

/** Somebody with his shadow, whose feet stand at x, y. */
const stands = (x: number, y: number, height: number, figure: (x: number, y: number, w: number, h: number) => string) => {
  const h = height * 1.25
  return (
    ellipse(x + 8, y - 4, height * 0.3, height * 0.07, '#3a2408', { opacity: 0.35, filter: blur(5) }) +
    figure(x - h * 0.56, y - h * 0.95, h * 1.12, h)
  )
}

/** What lies behind the loading view and the log-in: heroes on the road from the castle, ready to leave. */
export const departure: Picture = picture(
  720,
  1600,
  () =>
    meadowScene('spring', 21, 720, 1600, 760) +
    stands(242, 924, 180, (...box) => photo(20141, 'full', ...box)) +
    stands(474, 922, 184, (...box) => photo(20143, 'full', ...box)) +
    stands(150, 994, 222, (...box) => photo(20111, 'full', ...box)) +
    stands(584, 996, 222, (...box) => photo(20142, 'full', ...box)) +
    stands(364, 1022, 256, (...box) => photo(20101, 'full', ...box)),
  { scale: 1 },
)
