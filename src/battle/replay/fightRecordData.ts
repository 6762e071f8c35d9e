/** What one fighter did in a replay. */
export class FightRecordData {
  /** Damage dealt, damage taken, healing done. */
  hurtValue = 0
  behitValue = 0
  cureValue = 0
  lastBehitTime = 0
  attackerList: Map<number, object> | null = null

  getAssistObjIdList(): null {
    return null
  }

  reset(): void {
    this.hurtValue = this.behitValue = this.cureValue = this.lastBehitTime = 0
    this.attackerList = null
  }
}
