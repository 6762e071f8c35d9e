import { honourItems } from '../tables/growth/honours'
import { type ItemPicture, smallItem } from './items.table'

/** Large pictures of the collection's treasures of a quality, by suit and place: "03_2". */
export const treasures = (quality: number) =>
  Object.fromEntries(
    honourItems
      .filter(item => item.category_id === 91 && item.quality === quality)
      .map(({ id, pic }) => [
        `${String(Math.floor((id % 1000) / 10)).padStart(2, '0')}_${id % 10}`,
        smallItem(pic as ItemPicture, 150),
      ]),
  )
