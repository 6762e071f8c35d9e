import type { PrefabNode } from '#engine/formats'

/** Addresses of all pictures in a prefab, including those of its animations. */
export const picturesOf = ({ s, c = [], anims = {} }: PrefabNode): string[] => [
  ...(s ? [s] : []),
  ...Object.values(anims).flatMap(({ tracks }) =>
    tracks.flatMap(({ p, keys }) => (p === 'skin' ? keys.map(([, skin]) => String(skin)) : [])),
  ),
  ...c.flatMap(picturesOf),
]
