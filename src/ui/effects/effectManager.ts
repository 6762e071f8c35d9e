import { configHub, managerHub } from '#hubs'
import { EffectObj2D } from './effectObj2D'

/** Makes the effects of the client by the ids of their figures. */
export class EffectManager {
  /** An effect of the screens, to be put somewhere and played; null when the table has no such figure. */
  createUIEffect(figureId: number): EffectObj2D | null {
    const figure = configHub.figureTemplateList.getInfo(figureId)
    if (!figure) {
      managerHub.log('！！！！模板没有此形象数据！！！！figureId:', figureId)
      return null
    }
    const effect = new EffectObj2D()
    effect.setInfo(figure)
    return effect
  }
}
