import { EventDispatcherBase } from '#core/eventDispatcherBase'

/** What the handbook knows of a hero or an artifact: the highest quality reached and the one whose award is claimed. */
export class HandBookItemInfo extends EventDispatcherBase {
  highQua?: number
  haveGetQua?: number

  /** A missing value stays as it is. */
  setData(high?: number, got?: number): void {
    this.highQua = high ?? this.highQua
    this.haveGetQua = got ?? this.haveGetQua
  }

  canGet(): boolean {
    return this.highQua !== undefined && this.haveGetQua !== undefined && this.highQua > this.haveGetQua
  }
}
