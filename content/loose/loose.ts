import { activities } from '#features/activities/week/activityTypeId.table'
import { activityBanner } from '../paint/activities'
import { passBanner, passPoster, passWindow } from '../paint/passes'
import type { Picture } from '../paint/svg'
import { activityPages, pageNames } from './activityPages.table'
import { offerBanners, passNames, passPictures } from './banners.table'
import { digits } from './digits'
import { outPic } from './outPic'
import { people } from './people'

const below = (folder: string, pictures: Record<string, () => Picture>) =>
  Object.fromEntries(Object.entries(pictures).map(([name, paint]) => [`${folder}/${name}`, paint]))

export const withPeople = {
  ...below('outPic', people),
  ...Object.fromEntries(offerBanners.map(([address, ...parts]) => [address, () => activityBanner(...parts)])),
  ...Object.fromEntries(
    pageNames.map(name => {
      const { title, banner } = activityPages[name]
      return [activities[name].banner, () => activityBanner(title, ...banner)]
    }),
  ),
  ...Object.fromEntries(
    passNames.flatMap(name => {
      const { kind, banner, poster } = activities[name]
      const look = passPictures[name]
      return [
        [banner, () => (kind === 'window' ? passWindow(look) : passBanner(look))],
        [`outPic/${poster}.png`, () => passPoster(look)],
      ]
    }),
  ),
}

/** Pictures with files of their own, by their address below `resources/ui/`. Each is painted only when asked for. */
export const loose: Record<string, () => Picture> = { ...digits, ...below('outPic', outPic), ...withPeople }
