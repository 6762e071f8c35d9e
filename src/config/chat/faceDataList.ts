import { faceFrames } from './faces.table'

const picturesOf = (frames: string, face: number): string[] =>
  frames.split(' ').flatMap(range => {
    const [first, last = first] = range.split('-')
    return Array.from(
      { length: Number(last) - Number(first) + 1 },
      (_, i) => `${String(face + 1).padStart(4, '0')}_${String(Number(first) + i).padStart(first.length, '0')}`,
    )
  })

/** Names of the frame pictures of the 40 chat faces, by the number of the face. */
export class FaceDataList {
  readonly datas: readonly (readonly string[])[] = faceFrames.map(picturesOf)
}
