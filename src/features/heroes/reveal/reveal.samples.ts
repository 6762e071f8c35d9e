import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

const hero = (id: number) => () => ({ heroTempInfo: dataHub.heroInfoList.getHeroItemInfo(id)! })

export default [
  { panel: 'newHeroGetPanel', params: hero(131), restMs: 3200 },
  { panel: 'newHeroGetPanel', name: 'gold', params: hero(122), restMs: 3200 },
] satisfies Sample[]
