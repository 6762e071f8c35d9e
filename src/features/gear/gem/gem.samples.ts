/*
 * Lists sample calls that open the gem panels with ready parameters, including empty and preview
 * states. Parameters are functions, so hub data is read when a sample is opened and not on import.
 */
import type { Sample } from '#boot/dev/sample'
import { PropertyId } from '#config/properties/propertyId.table'
import { PropertyType } from '#config/properties/propertyType'
import { dataHub } from '#hubs'

/**
 * Needs hero 122 to wear a gem at place 1; the assertions hide a missing one from the type
 * checker.
 */
const worn = () => dataHub.heroInfoList.getHeroItemInfo(122)!.getGem(1)!
const many = () =>
  PropertyType.changeNumArrayToPropertyList(
    Object.values(PropertyId)
      .slice(0, 16)
      .map(id => [id, 1250]),
  )

export default [
  { panel: 'heroGemTabView', params: () => 122 },
  { panel: 'heroGemTabView', name: 'empty', params: () => 141 },
  { panel: 'gemEquipPanel', params: () => ({ heroId: 122, place: 1 }) },
  { panel: 'gemEquipPanel', name: 'empty', account: 'new', params: () => ({ heroId: 101, place: 2 }) },
  { panel: 'gemUpgradePanel', params: worn },
  { panel: 'gemTipPanel', params: () => ({ itemInfo: worn(), isShowBtn: true }) },
  { panel: 'gemTipPanel', name: 'preview', params: () => ({ itemInfo: worn(), isPreview: true }) },
  { panel: 'gemPropertyPanel', params: () => [many(), '宝石总属性'] },
  { panel: 'gemPropertyPanel', name: 'empty', params: () => [[], '宝石总属性'] },
] satisfies Sample[]
