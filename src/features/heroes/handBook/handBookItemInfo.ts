import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { NOT_CLAIMED } from './bookRules'

/** The handbook entry of a hero or an artifact: the highest quality reached and the highest quality claimed. */
export class HandBookItemInfo extends EventDispatcherBase {
  highQua?: number
  haveGetQua?: number

  /** A value that is not given does not change. */
  setData(high?: number, got?: number): void {
    this.highQua = high ?? this.highQua
    this.haveGetQua = got ?? this.haveGetQua
  }

  canGet(): boolean {
    return this.highQua !== undefined && this.haveGetQua !== undefined && this.highQua > this.haveGetQua
  }

  /** Whether a hero's entry asks for a claim: a new hero does so even without a star. */
  isWaiting(): boolean {
    return this.canGet() || this.haveGetQua === NOT_CLAIMED
  }
}
