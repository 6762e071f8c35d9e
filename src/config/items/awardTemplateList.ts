import { int16, int32 } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { configHub, dataHub } from '#hubs'
import { ItemInfo } from '#state/itemInfo'
import { idOf } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import { ItemStateType } from './itemStateType'

const detail = { item_id: idOf('itemtemplateList'), amount: int32, fix_random: int32, level: int16 }

export class AwardTemplateInfo extends rowOf({ id: int32 }, detail) {}

/** What every award id of the other tables stands for. */
export class AwardTemplateList extends listOf(AwardTemplateInfo) {
  getItem(id: number): AwardTemplateInfo | null {
    return this.detailed(id)
  }

  /** A new display item. */
  getProp(id: number): ItemInfo | null {
    const award = this.getItem(id)
    if (!award) return null
    const item = ItemInfo.of(award.item_id, award.amount)
    item.level = award.level || (ItemStateType.isArtifact(item.getCategoryId()) ? 1 : 0)
    return item
  }

  getPropsByIds(ids: readonly number[]): ItemInfo[] {
    return ids.flatMap(id => {
      const item = this.getProp(id)
      if (!item) console.error('Error:这个奖励没有配：', id)
      return item ?? []
    })
  }

  getPropsByStr(text: string | null | undefined, separator = ','): ItemInfo[] {
    return this.getPropsByIds(strSplitToInt(text, separator))
  }

  /** Outfits come in a male and a female form: leaves out what does not suit the player. */
  getNeedSexAwardList(items: readonly ItemInfo[]): ItemInfo[] {
    const { roleShapeTemplateList } = configHub
    return items.filter(item => {
      const shape = roleShapeTemplateList.getIdByItemTempInfoId(item.tempId)
      if (!shape) return true
      const need = roleShapeTemplateList.getTemp(shape)?.needItem.find(([id]) => id === item.tempId)
      return need !== undefined && (need[2] === 0 || need[2] === dataHub.selfPlayerInfo.userSex)
    })
  }
}
