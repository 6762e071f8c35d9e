import type { EffectValues } from '#config/battle/effectValues'
import type { SceneConst as S } from '#config/battle/sceneConst.table'
import type { RoleTemplateInfo } from '#config/heroes/roleTemplateList'
import { setFields } from '#core/record'
import type { BuffItemInfo } from '../buff/buffItemInfo'
import { WalkObjInfo } from '../movement/walkObjInfo'
import type { SkillItem } from '../skill/skillItem'
import type { EffectEntry } from './propertyData'
import type { RoleInfo } from './roleInfo'

/**
 * The plain values of a fighter. Each returns to its default below when the fighter is pooled, so a new value needs only a line
 * here. Times are milliseconds of the battle clock; an id of 0 is none.
 */
const withMarks = (Base: typeof WalkObjInfo) =>
  class extends Base {
    // Identity

    /** The fighter is in its pool, or not yet set up. A blank fighter counts as dead. */
    isBlank = true
    templateId = 0
    /** The role row in use: that of the skin when one is worn. An area object has none. */
    template: RoleTemplateInfo | null = null
    /** The role that the worn skin belongs to. */
    skinRoleId = 0
    stage = 0
    star = 0
    /** The id of the skin, or of the leader's figure. */
    shapeId = 0
    bulletShapeId = 0
    /** Figures of the leader's wings and mount. */
    winId = 0
    horseId = 0
    /** 1-5 on the field, 6-10 in reserve, -1 the leader, 0 the elf carrier; a monster's index; a summon has its summoner's. */
    place = 0
    startPlace = 0
    /** Power score. */
    fight = 0
    isEnemy = false
    /** The unseen carrier of a side's elf skills. */
    isElf = false
    /** A summon. False for an area object, although that has a caller. */
    isCallMonster = false
    elfIdList: readonly number[] | null = null
    /** For a gate monster that has not started to walk in: its start, in milliseconds after that of the wave. */
    delayWalkTime: number | null = null

    // Life; changed through the setters of the fighter

    protected currentHp = 0
    protected totalHp = 0
    protected lockHp: number | null = null
    protected lockedAwayHp = 0
    /** HP that was kept when a lower total HP would have killed the fighter, and when that was. */
    protected sparedHp = 0
    protected sparedTime = 0
    protected anger = 0
    protected currentShield = 0
    protected totalShield = 0
    protected currentFear = 0
    protected totalFear = 0
    protected fearAttackCut = 0
    protected fearDefenceCut = 0
    protected isNormalAttack: boolean | null = null
    protected sizeChange: number | null = null
    /** What the fear does. */
    currentFearData: EffectValues<typeof S.skill_effect_set_enemy_fear_value> | null = null

    // Links

    callerId = 0
    protected cachedCaller: RoleInfo | null = null
    /** The target at which the summon was called. */
    callerByTargetId = 0
    /** The summon that rides along. */
    followCallerMonster: RoleInfo | null = null
    /** The fighter that this one follows. */
    followerId = 0
    followerInDis = false
    mainTargetId = 0
    /** Summons that leave when this fighter dies. */
    dieToClearOjbList: number[] | null = null

    // Times

    bornTime = 0
    /** End of life of a summon or area object; 0 for none. */
    endTime = 0
    /** While the fighter is held still: since when. */
    stopTime: number | null = null
    dieStartTime = 0
    /** The end of the time after a skill in which the fighter does nothing else. */
    hardStraightTime = 0

    // For the views

    angerBarVisible = true
    /** Shows no floating numbers at this fighter. */
    hideBloodAction = false
    disappearEffectId = 0
    /** The summon stays visible while the map scrolls. */
    moveMapNoHide = false
    reserverEffectId = 0
    /** Added to every position that the fighter is given. */
    posSffsetX = 0
    posSffsetZ = 0
    lastBloodTime = 0
    lastEffectTime = 0

    // Damage, death and anger

    /** Id to the time of its last hit on this fighter. */
    attackerList = new Map<number, number>()
    recordTotalHurt = 0
    addRecordAttack = 0
    storageBehitHurt = 0
    immunityByShieldValue = 0
    lastEnegyReplaceHurtTime = 0
    delayActiveBloodList: { attackId: number; showTime: number; blood: number }[] | null = null
    beCureTimes = 0
    beCureDelayUsePassive: [share: number, rescuer: RoleInfo, passive: SkillItem] | null = null
    activeAntiDieRandom: number | null = null
    passiveActiveBySelfTime = 0
    loseHpByPassive = 0
    addHpByPassive = 0
    loseHpByPassiveTime: number | null = null
    addHpByPassiveTime: number | null = null
    missTimes = 0
    addPropertysWithHpUpdate: EffectEntry[] | null = null
    selfCalledMonsterAmount = 0

    // Set by buffs

    specailShieldValue: [hitsLeft: number, buffId: number, releaserId: number] | null = null
    injuryBuffList: [buffId: number, releaserId: number, share: number][] = []
    addRelearserHpByBuff: [share: number, releaserId: number] | null = null
    addHpReleaserByBuff: [sum: number, startTime: number, window: number, share: number] | null = null
    addAngerReleaserByBuff: [sum: number, startTime: number, window: number, share: number] | null = null
    angerRecoverRate: [releaserId: number, share: number][] = []
    dieToCallReleaserArr: [releaserId: number, buffGroup: number] | null = null
    lastPropertyInfo: { attack: number; rapid: number; defence: number } | null = null
    /** For an area object: the buff that called it. */
    relateBuff: BuffItemInfo | null = null
    passiveActiveInTime: number | null = null
    spcBuffAddTimes = 0

    // Set by skills

    /** States by which skills are chosen. */
    specailStateList: number[] = []
    useUltimateSkillTimes = 0
    currentUsingSkill: SkillItem | null = null
    /** The next hit is always critical. */
    maskCritAttack = false
    nextAttackAddProp: EffectEntry | null = null
    szLinkNextInfo: [partner: RoleInfo, buffGroup: number] | null = null
    shuangziLinkInfos: RoleInfo[] | null = null
    createElementBallFlags: number[] | null = null
    needClearNormalAttackCd = false
    currentHitCount = 0
    critCumulativeTimes = 0
    lastTotalTargetHurt = 0
    stealAngerNextTime: number | null = null
    addFearValueRate = 0
    useFailBigSkillBy252: [casterId: number, EffectValues<typeof S.skill_effect_must_fail_to_use_big_skill>] | null = null
    /** HP that the caller gets when the area object ends. */
    endToAddHpByAoe = 0
    shadowTotalCount = 0
    beFireTotalTime = 0
    beFireSkillData: EffectValues<typeof S.skill_effect_fire_effect> | null = null

    // The AI and its timelines

    /** The AI runs. */
    isInitiating = false
    startPlayTimeEffect = false
    addBuffByTimeIndex = 1
    extraAcruedClockTime = 0
    extraTotalClockTime = 0
    acruedDisciplinaryTime = 0
    totalDisciplinaryTime = 0
    lastFollowState = false
  }

/** The defaults without a fighter around them. */
const BlankMarks = withMarks(class {} as unknown as typeof WalkObjInfo)

export class RoleMarks extends withMarks(WalkObjInfo) {
  override reset(): void {
    super.reset()
    setFields(this as RoleMarks, new BlankMarks(this.sceneInfo))
  }
}
