import { photo } from '../paint/photos'
import { circle, faded, group, linear, type Picture, path, picture, radial, rect, repeat } from '../paint/svg'

const SIZE = 192

/** The game among tabs, bookmarks and apps: the first hero at dawn. Home screens cut the corners themselves. */
export const icon: Picture = picture(SIZE, SIZE, () => {
  const ray = path('M0 0 L-15 -180 L15 -180Z', '#fff3b8')
  return (
    rect(0, 0, SIZE, SIZE, 0, linear('#3f86d8 #ffb45e@0.75 #ff8f4a')) +
    faded(
      0.45,
      repeat(12, i => group(`translate(96 112) rotate(${i * 30})`, ray)),
    ) +
    circle(96, 112, 100, radial('#fff6c8 #ffe08a@0.5 #ffb45e00')) +
    path(`M0 168 Q60 148 110 164 T${SIZE} 156 V${SIZE} H0Z`, '#4f9a48') +
    photo(20101, 'card', -20, 4, 232)
  )
})
