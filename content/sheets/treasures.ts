import { treasureStand } from '../paint/growth'
import { group, picture } from '../paint/svg'
import { HUES } from '../paint/theme'
import { honourItems } from '../tables/growth/honours'
import { type ItemPicture, itemShape } from './items.table'

const onStand = (pic: ItemPicture, quality: number) =>
  picture(
    250,
    300,
    () => treasureStand(125, 228, quality === 5 ? HUES.purple : HUES.blue) + group('translate(40 66)', itemShape(pic, 170)),
  )

/** Large pictures of the collection's treasures of a quality, by suit and place: "03_2". */
export const treasures = (quality: number) =>
  Object.fromEntries(
    honourItems
      .filter(item => item.category_id === 91 && item.quality === quality)
      .map(({ id, pic }) => [
        `${String(Math.floor((id % 1000) / 10)).padStart(2, '0')}_${id % 10}`,
        onStand(pic as ItemPicture, quality),
      ]),
  )
