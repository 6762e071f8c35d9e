import { configHub, managerHub } from '#hubs'
import type { PropertyTemplateInfo } from './propertyTemplateList'

/** Sums by property, in the order of their first appearance; `from` holds what is counted already. */
export function sumsOf(properties: Iterable<Pick<PropertyItem, 'id' | 'proValue'>>, from = new Map<number, number>(), times = 1) {
  for (const { id, proValue } of properties) from.set(id, (from.get(id) ?? 0) + proValue * times)
  return from
}

/** One property with its value. */
export class PropertyItem {
  id = 0
  /** In ten-thousandths for a percent property. */
  proValue = 0
  proTempInfo: PropertyTemplateInfo | null = null
  isPercent = false
  /** For colours and level labels only. */
  quality = 0
  level = 0

  setData(id: number, value: number): void {
    this.id = id
    this.proValue = value
    this.proTempInfo = configHub.propertyTemplateList.getInfo(id)
    this.isPercent = this.proTempInfo?.isPercent ?? false
    if (!this.proTempInfo) console.log(`找不到属性：${id}`)
  }

  setQuality(quality: number): void {
    this.quality = quality
  }

  setLevel(level: number): void {
    this.level = level
  }

  setProValue(value: number): void {
    this.proValue = value
  }

  getValue(): number {
    return this.proValue
  }

  getTrueValue(): number {
    return this.proTempInfo?.getTrueValue(this.proValue) ?? this.proValue
  }

  getValueStr(): string {
    const { commonUtil } = managerHub
    return this.isPercent ? `${commonUtil.getKMNumberStr(this.proValue / 100)}%` : commonUtil.getKMNumberStr(this.getTrueValue())
  }

  getName(colon = false): string {
    if (!this.proTempInfo) return ''
    return colon ? `${this.proTempInfo.name}:` : this.proTempInfo.name
  }

  clone(): PropertyItem {
    const copy = new PropertyItem()
    copy.setData(this.id, this.proValue)
    copy.quality = this.quality
    copy.level = this.level
    return copy
  }
}
