import { configHub } from '#hubs'
import { HeroItemInfo } from '#state/heroItemInfo'
import type { FightRecordData } from './fightRecordData'

/** A member of a replay's team: how it starts the fight, or what it did in it. */
export class TeamHeroInfo {
  type = 0
  /** Its object id in the replay. */
  objId = 0
  templateId = 0
  level = 0
  /** 1 to 5 fight from the start, 6 to 10 are reserves. */
  place = 0
  monsterId = 0
  secondCamp = 0
  sceneObjId = 0
  starCount = 0
  stage = 0

  // At the start
  currentHp = 0
  totalHp = 0
  anger = 0
  rapid = 0
  attackSpeed = 0
  magicSpeed = 0

  // At the end
  fightRecordData: FightRecordData | null = null
  isAlive = false

  private hero: HeroItemInfo | null = null
  private template: ReturnType<typeof configHub.roleTemplateList.getInfo> = null

  getHeroItemInfo(): HeroItemInfo {
    if (!this.hero) {
      this.hero = new HeroItemInfo(this.templateId)
      this.hero.level = this.level
      this.hero.stage = this.stage
      this.hero.starCount = this.starCount
    }
    return this.hero
  }

  getTemplate(): ReturnType<typeof configHub.roleTemplateList.getInfo> {
    this.template ??= configHub.roleTemplateList.getInfo(this.templateId)
    return this.template
  }

  getSceneObjId(): number {
    this.sceneObjId = 100 + this.place
    return this.sceneObjId
  }
}
