import { FaceDataList } from '#config/chat/faceDataList'
import type { Picture } from '../paint/svg'
import { face } from './face'
import { faces } from './faces.table'
import type { SharedSheet } from './sheet'

const SKIN = '#ffcb3a'

/** All frames of the chat faces, named as the client plays them. */
export default {
  isFilm: true,
  pictures: () => {
    const pictures: Record<string, Picture> = {}
    for (const [i, frames] of new FaceDataList().datas.entries()) {
      const [eyes, mouth, extra, motion, skin = SKIN] = faces[i]
      for (const [j, name] of frames.entries()) pictures[name] = face(eyes, mouth, extra, motion, skin, j / frames.length)
    }
    return pictures
  },
} satisfies SharedSheet
