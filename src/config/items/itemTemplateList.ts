import { bool, int8, int16, int32, string } from '#core/binary/layout'
import { strSplitToInt } from '#core/text/numberText'
import { configHub, managerHub } from '#hubs'
import type { ItemInfo } from '#state/itemInfo'
import { Trigger } from '../panels/trigger'
import { UIConst } from '../panels/uiConst'
import { numbers, refer, textIdText } from '../templates/fields'
import { rowOf } from '../templates/templateInfo'
import { listOf } from '../templates/templateList'
import { ItemCategory } from './itemId.table'
import { headRanges, ItemStateType } from './itemStateType'

const { RANDOM_BOX, CHIOCE_PIECES, CHIOCE_BOX, CREATE_ROLE_BOX } = ItemCategory
const boxes: readonly number[] = [RANDOM_BOX, CHIOCE_PIECES, CHIOCE_BOX, CREATE_ROLE_BOX]

const detail = {
  name: string,
  pic: string,
  sheet_pic: string,
  category_name: string,
  descriptionIdStr: textIdText,
  quality: int8,
  /**
   * Of a box, the awards it holds. Of a head, sheet and picture; of a frame, kind, picture and background. Of a hero's skin,
   * second, hero and skin; of an item that activates an honorific title, that title.
   */
  property: refer(string, 'awardTemplateList', (text: string, { category_id }) =>
    boxes.includes(category_id as number) ? strSplitToInt(text, '|') : [],
  ),
  can_use: bool,
  can_strengthen: bool,
  can_sell: bool,
  /** Jump link of the use button. */
  deploy_event: string,
  can_batch: bool,
  max_amount: int16,
  sortIndex: int16,
  /** Pieces that one use takes. */
  single_use_amount: int16,
  get_path: string,
  /** Jump links to where it is found, "|" between them. */
  get_deploy: string,
  quality_effect_show: string,
  bag_type: int8,
  panelId: int32,
  /** For a hero's head, the first number is the hero's role. */
  scriptArr: numbers(),
}

export class ItemTemplateInfo extends rowOf({ id: int32, category_id: int16 }, detail) {
  declare description: string

  /** The hero and the skin of a skin item; zeros for others. */
  get heroSkin(): { heroId: number; skinId: number } {
    const [heroId = 0, skinId = 0] = strSplitToInt(this.property.split('|')[1])
    return { heroId, skinId }
  }
}

export class ItemTemplateList extends listOf(ItemTemplateInfo) {
  readonly BAG_TYPE_MAT = 1
  readonly BAG_TYPE_HERO_FRAGMENT = 3
  readonly BAG_TYPE_EQUIP_BAG = 4
  readonly BAG_TYPE_Gift = 5
  readonly BAG_TYPE_ARTIFACT = 6
  readonly BAG_TYPE_RING = 7
  readonly BAG_TYPE_GEM = 8
  readonly BAG_TYPE_Star_PATTERN = 9
  readonly BAG_TYPE_MOUNT = 10
  readonly BAG_TYPE_LEADER = 11
  readonly BAG_TYPE_WING = 12
  readonly BAG_TYPE_CRYSTALLIZE = 13
  readonly headIconRange = headRanges.headIconRange
  readonly headKuangRange = headRanges.headKuangRange

  override parseInfo2(row: ItemTemplateInfo): void {
    super.parseInfo2(row)
    row.description = managerHub.yuyanbaoManager.getDescript(row.descriptionIdStr)
  }

  getTemp(id: number): ItemTemplateInfo | null {
    return this.detailed(id)
  }

  getQualityName(quality: number, coloured = false): string {
    const name = managerHub.yuyanbaoManager.getDescript(`1000001${quality}`)
    return coloured ? `<font color=${UIConst.getColorByQuality(quality, false)}>${name}</font>` : name
  }

  hasPathDeploy(id: number): boolean {
    return !!this.getTemp(id)?.get_deploy
  }

  getPathDeployList(id: number): Trigger[] {
    const links = this.getTemp(id)?.get_deploy
    if (!links) return []
    return links.split('|').map(text => {
      const link = new Trigger()
      link.initWithString(text)
      return link
    })
  }

  getAwardIds(id: number): number[] {
    return strSplitToInt(this.getTemp(id)?.property, '|')
  }

  /** What a box holds, artifacts always at level 1. An award without a row is left out. */
  getAwards(id: number): { awardId: number; item: ItemInfo }[] {
    const { awardTemplateList } = configHub
    return this.getAwardIds(id).flatMap(awardId =>
      awardTemplateList.getPropsByIds([awardId]).map(item => {
        if (ItemStateType.isArtifact(item.getCategoryId())) item.level = 1
        return { awardId, item }
      }),
    )
  }

  getAwardInfos(id: number): ItemInfo[] {
    return this.getAwards(id).map(award => award.item)
  }
}
