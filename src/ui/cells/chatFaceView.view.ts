/*
 * Lays out a framed list of icons; seven of 50 with six gaps of 30 fill 530.
 */
import { box, img, list, view } from '#view'

const item = box('', 50, 50,
  img('icon', 'toumingtuceng', 50, 50))

/** All faces in rows of seven. */
export default view('chatFaceView',
  box('', 640, 420,
    img('bg', 'frame', 640, 420),
    list('listView', 530, 356).cells({ cols: 7, gap: [30, 30] }).at(55, 36)),
  { rows: { item } })
