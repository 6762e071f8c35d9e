import type { StageTemplateInfo } from '#config/heroes/stageTemplateList'
import { UIConst } from '#config/panels/uiConst'
import { PropertyId as P } from '#config/properties/propertyId.table'
import { text } from '#core/text/yuyanbaoManager'
import { configHub, dataHub } from '#hubs'
import type { HeroItemInfo } from '#state/heroItemInfo'
import { leaderBonusOf, needsOfSkill, valueWith } from '../growth/heroRules'
import { HeroesText } from '../heroesText.table'

/** One changed value of a stage-up. The icon is a picture of the common sheet. */
export interface StageChange {
  icon: string
  name: string
  oldText: string
  newText: string
}

/** Which stage-up is shown: the next one or the last one. */
export type When = 'next' | 'last'

type Row = StageTemplateInfo | null

const HERO_PROPERTIES = [P.attack, P.hp, P.defence]
const LEADER_PROPERTIES = [P.attackRate, P.hpRate, P.defenceRate]

function propertyChange(id: number, before: number, after: number): StageChange {
  const row = configHub.propertyTemplateList.getInfo(id)
  return {
    icon: UIConst.getProIcon(id) ?? '',
    name: row?.getLeaderPropName(true) ?? '',
    oldText: row?.getTrueShowStr(before) ?? '',
    newText: row?.getTrueShowStr(after) ?? '',
  }
}

/** Before the first and after the last stage of the table, the level cap does not change. */
const capChange = (from: Row, to: Row): StageChange => ({
  icon: 'dengji',
  name: text(HeroesText.levelLimit),
  oldText: String((from ?? to)?.maxLevel ?? 0),
  newText: String((to ?? from)?.maxLevel ?? 0),
})

export const stageNumberChange = (stage: number): StageChange => ({
  icon: 'jieshu',
  name: text(HeroesText.stage),
  oldText: `+${stage}`,
  newText: `+${stage + 1}`,
})

/** The leader's three bonus rates for all heroes, then the level cap. */
export function leaderChanges(when: When): StageChange[] {
  const stage = dataHub.selfPlayerInfo.userStage - (when === 'last' ? 1 : 0)
  const [from, to] = [stage, stage + 1].map(at => configHub.stageTemplateList.getLeadTemp(at))
  const rates = LEADER_PROPERTIES.map(id => propertyChange(id, leaderBonusOf(id, from), leaderBonusOf(id, to)))
  return [...rates, capChange(from, to)]
}

const valuesOf = (hero: HeroItemInfo) => HERO_PROPERTIES.map(id => hero.getPropertyByType(id).getValue())

/** The hero whose stage-up was sent last, with the values that it had. */
let sent: { heroId: number; stage: number; values: readonly number[] } | null = null

/** Keeps the present values, so that the result can show what has really changed. */
export function noteBeforeStageUp(hero: HeroItemInfo): void {
  sent = { heroId: hero.templateId, stage: hero.getStage(), values: valuesOf(hero) }
}

/** Attack, hp and defence, then the level cap. */
export function heroChanges(hero: HeroItemInfo, when: When): StageChange[] {
  const { stageTemplateList } = configHub
  const isNext = when === 'next'
  const stage = hero.getStage()
  const otherStage = isNext ? stage + 1 : stage - 1
  const [row, otherRow] = [stageTemplateList.getHeroTemp(stage), stageTemplateList.getHeroTemp(otherStage, isNext ? 1 : 0)]
  const isSent = !isNext && sent?.heroId === hero.templateId && sent.stage === otherStage
  const others = isSent ? sent!.values : HERO_PROPERTIES.map(id => valueWith(hero, id, { stage: otherStage }))
  const values = valuesOf(hero).map((present, i) =>
    isNext ? propertyChange(HERO_PROPERTIES[i], present, others[i]) : propertyChange(HERO_PROPERTIES[i], others[i], present),
  )
  return [...values, isNext ? capChange(row, otherRow) : capChange(otherRow, row)]
}

/** The entry of the hero's skill list that is unlocked at this stage. */
export function skillOfStage(hero: HeroItemInfo, stage: number, stars = hero.getStarCount()): number[] | undefined {
  return hero.templateInfo?.showSkillList.find(([skillId]) => {
    const needs = needsOfSkill(skillId)
    return needs?.needStage === stage && needs.needStar <= stars
  })
}
