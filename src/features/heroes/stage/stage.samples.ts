import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { configHub } from '#hubs'
import { needsOfSkill } from '../growth/heroRules'

const HERO = 122

/** Sets the hero to the first stage that unlocks a skill, or to `before` stages earlier. */
const nearNewSkill = (before: number) => (hand: Hand) => {
  const stages = configHub.roleTemplateList.getInfo(HERO)!.showSkillList.map(([id]) => needsOfSkill(id)?.needStage ?? 0)
  const stage = (stages.find(needed => needed > 0) ?? 1) - before
  return hand.command('hero', { id: HERO, stage, level: configHub.stageTemplateList.getHeroTemp(stage)!.maxLevel })
}

export default [
  { panel: 'heroUpStagePreview', prepare: nearNewSkill(1), params: () => HERO },
  { panel: 'heroUpStagePreview', name: 'leader', prepare: hand => hand.command('level', { level: 5100 }), params: () => 0 },
  { panel: 'heroUpStageReturnPanel', prepare: nearNewSkill(0), params: () => HERO },
  { panel: 'heroUpStageReturnPanel', name: 'leader', params: () => 0 },
  { panel: 'heroUpgradeReturnView', prepare: nearNewSkill(0), params: () => HERO },
  { panel: 'heroUpgradeReturnView', name: 'leader', params: () => 0 },
] satisfies Sample[]
