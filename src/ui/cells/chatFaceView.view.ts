import { box, img, list, rowsOf, view } from '#view'

const item = box('', 50, 50, img('icon', 'toumingtuceng', 50, 50))

const faces = Array.from({ length: 40 }, (_, i) => `000${i + 1}`.slice(-4))
/** All faces in rows of seven. */
export default view('chatFaceView',
  box('', 640, 420,
    img('bg', 'frame', 640, 420),
    list('listView', 530, 330, rowsOf('chatFaceView', 'item', faces.map(face => ({ icon: { s: `resources/ui/atlas/face/face/${face}_0.png` } })), { cols: 7, gap: [30, 30] })).at(55, 46)),
  { rows: { item } })
