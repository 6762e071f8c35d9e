import { FaceDataList } from '#config/chat/faceDataList'
import { box, img, list, rowsOf, view } from '#view'

const item = box('', 50, 50,
  img('icon', 'toumingtuceng', 50, 50))

const faces = new FaceDataList().datas.map(([first]) => first)
/** All faces in rows of seven. */
export default view('chatFaceView',
  box('', 640, 420,
    img('bg', 'frame', 640, 420),
    list('listView', 530, 356,
      rowsOf('chatFaceView', 'item', faces.map(face => ({ icon: { s: `resources/ui/atlas/face/face/${face}.png` } })),
        { cols: 7, gap: [30, 30] })).at(55, 36)),
  { rows: { item } })
