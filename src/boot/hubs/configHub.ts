/*
 * Builds the template lists as fields of one object, so that other code finds each of them under a
 * fixed field name. The base classes Hub and Constants are constructed first, which is why the
 * driver is already there when the fields here are filled from top to bottom. No list receives an
 * argument or another list, so their order matters only as long as no constructor reads a hub. Two
 * fields need a second step after construction, and init gives it to them. Renaming a field
 * changes its address for all readers, even when the class behind it stays the same.
 */
import { AoeTemplateList } from '#config/battle/aoeTemplateList'
import { BuffStateTemplateList } from '#config/battle/buffStateTemplateList'
import { BuffTemplateList } from '#config/battle/buffTemplateList'
import { FigureTemplateList } from '#config/battle/figureTemplateList'
import { SkillEffectTemplateList } from '#config/battle/skillEffectTemplateList'
import { SkillTemplateList } from '#config/battle/skillTemplateList'
import { FaceDataList } from '#config/chat/faceDataList'
import { ConditionTemplateList } from '#config/defines/conditionTemplateList'
import { GateCopperTemplateList } from '#config/gates/gateCopperTemplateList'
import { GateTemplateList } from '#config/gates/gateTemplateList'
import { MainBattleTemplateList } from '#config/gates/mainBattleTemplateList'
import { MapTemplateList } from '#config/gates/mapTemplateList'
import { MonsterTemplateList } from '#config/gates/monsterTemplateList'
import { PreLoadTemplateList } from '#config/gates/preLoadTemplateList'
import { GuideTemplateList } from '#config/guide/guideTemplateList'
import { SystemOpenTemplateList } from '#config/guide/systemOpenTemplateList'
import { HeroLevelTemplateList, HeroPropTemplateList, LeadLevelTemplateList } from '#config/heroes/levelTemplateLists'
import { RoleStarUpTemplateList } from '#config/heroes/roleStarUpTemplateList'
import { RoleTemplateList } from '#config/heroes/roleTemplateList'
import { StageTemplateList } from '#config/heroes/stageTemplateList'
import { AwardTemplateList } from '#config/items/awardTemplateList'
import { ItemTemplateList } from '#config/items/itemTemplateList'
import { ScriptItemTemplateList } from '#config/items/scriptItemTemplateList'
import { PanelInfoList } from '#config/panels/panelInfoList'
import { PanelTemplateList } from '#config/panels/panelTemplateList'
import { PropertyTemplateList } from '#config/properties/propertyTemplateList'
import { RedDotId } from '#config/redDots/redDotId'
import { ChenghaoTemplateList } from '#config/titles/chenghaoTemplateList'
import { AudioType } from '#core/audio/audioType'
import { SpriteSheetList } from '#core/loading/spriteSheetList'
import { FilterTemplateList } from '#core/text/filterTemplateList'
import { GateTokenTemplateList } from '#features/activities/gatePass/gateTokenTemplateList'
import { OnlineAwardTemplateList } from '#features/activities/online/onlineAwardTemplateList'
import { ProgressRewardTemplateList } from '#features/activities/pass/progressRewardTemplateList'
import { ActivityAdventureTemplateList } from '#features/activities/trip/activityAdventureTemplateList'
import { WeekActivityAwardTemplateList } from '#features/activities/week/weekActivityAwardTemplateList'
import { WeekActivityGiftTemplateList } from '#features/activities/week/weekActivityGiftTemplateList'
import { WeekActivityOpenTemplateList } from '#features/activities/week/weekActivityOpenTemplateList'
import { WeekActivityTargetTemplateList } from '#features/activities/week/weekActivityTargetTemplateList'
import { AccRechargeGiftTemplateList } from '#features/activities/welfare/accRechargeGiftTemplateList'
import { DailyAttendanceTemplateList } from '#features/activities/welfare/dailyAttendanceTemplateList'
import { PrivilegeCardTemplateList } from '#features/activities/welfare/privilegeCardTemplateList'
import { RechargeActivityAwardTemplateList } from '#features/activities/welfare/recharge/rechargeActivityAwardTemplateList'
import { RechargeActivityTemplateList } from '#features/activities/welfare/rechargeActivityTemplateList'
import { SevenLoginTemplateList } from '#features/activities/welfare/sevenLoginTemplateList'
import { CommonCopyTemplateList } from '#features/dungeons/commonCopy/commonCopyTemplateList'
import { GemCopyTemplateList } from '#features/dungeons/gemCopy/gemCopyTemplateList'
import { LeaderCopyItemTemplateList } from '#features/dungeons/leaderCopy/leaderCopyItemTemplateList'
import { LeaderCopyTemplateList } from '#features/dungeons/leaderCopy/leaderCopyTemplateList'
import { MaterialCopyTemplateList } from '#features/dungeons/material/materialCopyTemplateList'
import { ShiKongMingJingTemplateList } from '#features/dungeons/secretRealm/shiKongMingJingTemplateList'
import { AdvancePrisonTemplateList } from '#features/dungeons/tower/advancePrisonTemplateList'
import { BossRankAwardTemplateList } from '#features/expeditions/boss/bossRankAwardTemplateList'
import { BossTemplateList } from '#features/expeditions/boss/bossTemplateList'
import { MineTemplateList } from '#features/expeditions/mine/mineTemplateList'
import { ResearchTemplateList } from '#features/expeditions/research/researchTemplateList'
import { SailCheckStarTemplateList } from '#features/expeditions/sail/sailCheckStarTemplateList'
import { SailCopyTemplateList } from '#features/expeditions/sail/sailCopyTemplateList'
import { SailPirateTemplateList } from '#features/expeditions/sail/sailPirateTemplateList'
import { ArtifactTemplateList } from '#features/gear/artifact/artifactTemplateList'
import { EquipPlaceTemplateList } from '#features/gear/equip/equipPlaceTemplateList'
import { EquipSuitTemplateList } from '#features/gear/equip/equipSuitTemplateList'
import { EquipTemplateList } from '#features/gear/equip/equipTemplateList'
import { GemTemplateList } from '#features/gear/gem/gemTemplateList'
import { RingPropertyTemplateList } from '#features/gear/ring/ringPropertyTemplateList'
import { RingTemplateList } from '#features/gear/ring/ringTemplateList'
import { StarPatternTemplateList } from '#features/gear/starPattern/starPatternTemplateList'
import { FetterSystemTemplateList } from '#features/growth/bonds/fetterSystemTemplateList'
import {
  TreasureSuitTemplateList,
  TreasureTemplateList,
  TreasureUpTemplateList,
} from '#features/growth/collection/treasureTemplateLists'
import { RoleShapeShopTemplateList } from '#features/growth/outfit/roleShapeShopTemplateList'
import { RoleShapeTemplateList } from '#features/growth/outfit/roleShapeTemplateList'
import { WardrobeHxTemplateList } from '#features/growth/outfit/wardrobeHxTemplateList'
import { GongMingTemplateList } from '#features/growth/resonance/gongMingTemplateList'
import { TalentTemplateList } from '#features/growth/talent/talentTemplateList'
import { TalentTuPoTemplateList } from '#features/growth/talent/talentTuPoTemplateList'
import { TitleTemplateList } from '#features/growth/title/titleTemplateList'
import { FashionTemplateList } from '#features/heroes/fashion/fashionTemplateList'
import { HandBookTemplateList } from '#features/heroes/handBook/handBookTemplateList'
import { TjzrTemplateList } from '#features/heroes/recommended/tjzrTemplateList'
import { IconTemplateList } from '#features/home/icons/iconTemplateList'
import { CopyTypeTemplateList } from '#features/home/modes/copyTypeTemplateList'
import { OnHookTemplateList } from '#features/home/onHook/onHookTemplateList'
import { FunctionPreviewTemplateList } from '#features/home/preview/functionPreviewTemplateList'
import { ArenaAwardTemplateList } from '#features/ladders/arena/arenaAwardTemplateList'
import { TxohTemplateList } from '#features/ladders/emperor/txohTemplateList'
import { FarmTemplateList } from '#features/ladders/farm/farmTemplateList'
import { IslandWarAwardTemplateList } from '#features/ladders/islandWar/islandWarAwardTemplateList'
import { IslandWarDuanLevelTemplateList } from '#features/ladders/islandWar/islandWarDuanLevelTemplateList'
import { IslandWarMatchTemplateList } from '#features/ladders/islandWar/islandWarMatchTemplateList'
import { ValorBattleAwardTemplateList } from '#features/ladders/valor/valorBattleAwardTemplateList'
import { ValorBattleDuanTemplateList } from '#features/ladders/valor/valorBattleDuanTemplateList'
import { ElfEquipTemplateList } from '#features/leader/elf/elfEquipTemplateList'
import { ElfLevelTemplateList } from '#features/leader/elf/elfLevelTemplateList'
import { ElfStarTemplateList } from '#features/leader/elf/elfStarTemplateList'
import { ElfTemplateList } from '#features/leader/elf/elfTemplateList'
import { WardrobeDyTemplateList } from '#features/leader/wardrobe/wardrobeDyTemplateList'
import { WardrobeEquipTemplateList } from '#features/leader/wardrobe/wardrobeEquipTemplateList'
import { WardrobeStarTemplateList } from '#features/leader/wardrobe/wardrobeStarTemplateList'
import { WardrobeSuitTemplateList } from '#features/leader/wardrobe/wardrobeSuitTemplateList'
import { PayGiftTemplateList } from '#features/payments/pack/payGiftTemplateList'
import { RechargeTemplateList } from '#features/payments/recharge/rechargeTemplateList'
import { TaskActiveTemplateList } from '#features/profile/mission/taskActiveTemplateList'
import { TaskTemplateList } from '#features/profile/mission/taskTemplateList'
import { CustomTenDrawTemplateList } from '#features/shops/draw/customTenDrawTemplateList'
import { FindTemplateList } from '#features/shops/draw/findTemplateList'
import { ScoreTemplateList } from '#features/shops/draw/scoreTemplateList'
import { GourmetSupplyTemplateList } from '#features/shops/gourmet/gourmetSupplyTemplateList'
import { MadeGiftTemplateList } from '#features/shops/offers/madeGiftTemplateList'
import { TimeLimitGiftTemplateList } from '#features/shops/offers/timeLimitGiftTemplateList'
import { XinshouTehuiTemplateList } from '#features/shops/offers/xinshouTehuiTemplateList'
import { ShopConditionTemplateList } from '#features/shops/shop/shopConditionTemplateList'
import { ShopTemplateList } from '#features/shops/shop/shopTemplateList'
import { PrivilegeTemplateList } from '#features/shops/vip/privilegeTemplateList'
import { VipTemplateList } from '#features/shops/vip/vipTemplateList'
import { RobCatFoodTemplateList } from '#features/social/catHouse/robCatFoodTemplateList'
import { GuildSkillTemplateList } from '#features/social/club/guildSkillTemplateList'
import { GuildTemplateList } from '#features/social/club/guildTemplateList'
import { RankActivityTemplateList } from '#features/social/rank/rankActivityTemplateList'
import { RankAwardTemplateList } from '#features/social/rank/rankAwardTemplateList'
import { Constants } from './constants'

/**
 * The configuration hub: one line per template list, grouped by the feature that owns it.
 * Nothing built here may use a hub in its constructor.
 */
export class ConfigHub extends Constants {
  /**
   * Field initializers run after the base constructor has returned, so this.driver is set here.
   * The field refers to the driver's own object, so both names lead to the same configuration.
   */
  readonly gameConfig = this.driver.gameConfig
  // core
  readonly panelInfoList = new PanelInfoList()
  /**
   * Comes from #core, not #config. This group mixes lists from both roots.
   */
  readonly spriteSheetList = new SpriteSheetList()
  /**
   * Construction is only the first half for this field. Until init below has run, code must not
   * count on anything that its own init sets up.
   */
  readonly redDotId = new RedDotId()
  /**
   * The class comes from the chat folder of the configuration, but the field is kept in this group
   * and not under social.
   */
  readonly faceDataList = new FaceDataList()
  /**
   * The second of the two fields that init completes, so having the object is not yet enough to
   * use it fully.
   */
  readonly audioType = new AudioType()
  readonly filterTemplateList = new FilterTemplateList()
  /**
   * The list that goes with the inherited propertyType constants; both come from the same
   * configuration folder.
   */
  readonly propertyTemplateList = new PropertyTemplateList()
  /**
   * The field is spelled with a small t in the middle, unlike its class ItemTemplateList. Readers
   * must use configHub.itemtemplateList exactly.
   */
  readonly itemtemplateList = new ItemTemplateList()
  /**
   * The general award list. Several features, such as the arena, ranks, bosses and the island war,
   * have award lists of their own further down, so an id from one of those should not be looked up
   * here.
   */
  readonly awardTemplateList = new AwardTemplateList()
  /**
   * A separate list beside itemtemplateList, not a view of it: the two objects are built
   * independently.
   */
  readonly scriptItemTemplateList = new ScriptItemTemplateList()
  /**
   * Comes from the same folder as the inherited conditionType constants. The shops have another
   * list, shopConditionTemplateList, and the two are not linked here.
   */
  readonly conditionTemplateList = new ConditionTemplateList()
  readonly systemOpenTemplateList = new SystemOpenTemplateList()
  /**
   * Not the same as panelInfoList above, although both come from the panels folder. Choose by
   * class, since the names are easy to mix up.
   */
  readonly panelTemplateList = new PanelTemplateList()
  readonly guideTemplateList = new GuideTemplateList()
  // battle and scenes
  readonly mapTemplateList = new MapTemplateList()
  /**
   * The first six lists of this group, up to mainBattleTemplateList, come from the gates folder.
   */
  readonly gateTemplateList = new GateTemplateList()
  readonly monsterTemplateList = new MonsterTemplateList()
  /**
   * A list of its own beside gateTemplateList; neither is given the other.
   */
  readonly gateCopperTemplateList = new GateCopperTemplateList()
  readonly preLoadTemplateList = new PreLoadTemplateList()
  readonly mainBattleTemplateList = new MainBattleTemplateList()
  /**
   * From here to the end of the group the lists come from the battle folder.
   */
  readonly skillTemplateList = new SkillTemplateList()
  readonly skillEffectTemplateList = new SkillEffectTemplateList()
  readonly buffTemplateList = new BuffTemplateList()
  /**
   * Buffs have two lists, this one and buffTemplateList, each with its own class. A change to the
   * shape of one does not carry over to the other.
   */
  readonly buffStateTemplateList = new BuffStateTemplateList()
  readonly aoeTemplateList = new AoeTemplateList()
  readonly figureTemplateList = new FigureTemplateList()
  // home
  readonly onHookTemplateList = new OnHookTemplateList()
  readonly functionPreviewTemplateList = new FunctionPreviewTemplateList()
  /**
   * The icons are spread over three places: the iconId constants in the base class, this list, and
   * iconInfo in the data hub.
   */
  readonly iconTemplateList = new IconTemplateList()
  /**
   * Belongs to the home screens by its folder, home/modes, although the lists of the single copies
   * are under dungeons.
   */
  readonly copyTypeTemplateList = new CopyTypeTemplateList()
  // heroes
  readonly roleTemplateList = new RoleTemplateList()
  /**
   * This field and the next two are spelled Teamplate, while their classes say Template. A search
   * for the class name in the usual field form will miss them.
   */
  readonly leadLevelTeamplateList = new LeadLevelTemplateList()
  readonly heroLevelTeamplateList = new HeroLevelTemplateList()
  /**
   * The last of three lists that share one module, levelTemplateLists, so a change to that module
   * touches all three fields.
   */
  readonly heroPropTeamplateList = new HeroPropTemplateList()
  readonly roleStarUpTemplateList = new RoleStarUpTemplateList()
  readonly stageTemplateList = new StageTemplateList()
  /**
   * The lists above in this group come from #config/heroes; this one and the two after it come
   * from #features/heroes.
   */
  readonly handBookTemplateList = new HandBookTemplateList()
  readonly fashionTemplateList = new FashionTemplateList()
  /**
   * Its module lies in the recommended folder of the heroes, which is the place to look for the
   * code around it.
   */
  readonly tjzrTemplateList = new TjzrTemplateList()
  // gear
  readonly equipTemplateList = new EquipTemplateList()
  readonly equipPlaceTemplateList = new EquipPlaceTemplateList()
  /**
   * One of three lists from the equip folder, with equipTemplateList and equipPlaceTemplateList.
   * They are built apart, so any link between their rows has to be made by the code that reads
   * them.
   */
  readonly equipSuitTemplateList = new EquipSuitTemplateList()
  readonly artifactTemplateList = new ArtifactTemplateList()
  readonly ringTemplateList = new RingTemplateList()
  /**
   * Separate from ringTemplateList, and also from the general propertyTemplateList near the top.
   */
  readonly ringPropertyTemplateList = new RingPropertyTemplateList()
  /**
   * Comes from the gear features. The gem dungeon has its own list, gemCopyTemplateList, further
   * down.
   */
  readonly gemTemplateList = new GemTemplateList()
  readonly starPatternTemplateList = new StarPatternTemplateList()
  // profile
  readonly taskTemplateList = new TaskTemplateList()
  /**
   * The configuration speaks of tasks where the data hub speaks of missions: both task lists come
   * from the same mission folder as missionInfoList.
   */
  readonly taskActiveTemplateList = new TaskActiveTemplateList()
  // social
  readonly guildSkillTemplateList = new GuildSkillTemplateList()
  /**
   * Comes from the catHouse folder; the state that goes with that folder is the data hub's
   * catHourseInfo, with that spelling.
   */
  readonly robCatFoodTemplateList = new RobCatFoodTemplateList()
  /**
   * Awards for the social ranks. The rank awards of bosses are in bossRankAwardTemplateList.
   */
  readonly rankAwardTemplateList = new RankAwardTemplateList()
  /**
   * Ends in a small-l list, unlike rankAwardTemplateList just above, so the two spellings cannot
   * be swapped.
   */
  readonly rankActivityTemplatelist = new RankActivityTemplateList()
  /**
   * Also ends in a small-l list, while guildSkillTemplateList in the same group does not. The data
   * hub uses the word club for the state of this feature.
   */
  readonly guildTemplatelist = new GuildTemplateList()
  // shops
  readonly shopTemplateList = new ShopTemplateList()
  /**
   * Shares the vip folder with privilegeTemplateList a few lines down.
   */
  readonly vipTemplateList = new VipTemplateList()
  readonly shopConditionTemplateList = new ShopConditionTemplateList()
  /**
   * This list and payGiftTemplateList come from the payments features, though they are grouped
   * with the shops here.
   */
  readonly rechargeTemplateList = new RechargeTemplateList()
  readonly payGiftTemplateList = new PayGiftTemplateList()
  /**
   * Comes from the draw folder, as do findTemplateList and customTenDrawTemplateList, so a change
   * to draws may concern all three.
   */
  readonly scoreTemplateList = new ScoreTemplateList()
  readonly privilegeTemplateList = new PrivilegeTemplateList()
  /**
   * Comes from the welfare activities, not from the vip folder of privilegeTemplateList above. The
   * two names differ by one word and the classes are unrelated here.
   */
  readonly privilegeCardTemplateList = new PrivilegeCardTemplateList()
  readonly findTemplateList = new FindTemplateList()
  readonly gourmetSupplyTemplateList = new GourmetSupplyTemplateList()
  /**
   * Spelled with a small-l list at the end, unlike its class and its neighbours.
   */
  readonly timeLimitGiftTemplatelist = new TimeLimitGiftTemplateList()
  readonly customTenDrawTemplateList = new CustomTenDrawTemplateList()
  readonly xinshouTehuiTemplateList = new XinshouTehuiTemplateList()
  /**
   * The awards sit here, while rechargeActivityTemplateList sits under activities. Both come from
   * the welfare folder, so look in both groups when changing recharge activities.
   */
  readonly rechargeActivityAwardTemplateList = new RechargeActivityAwardTemplateList()
  readonly madeGiftTemplateList = new MadeGiftTemplateList()
  // dungeons
  readonly advancePrisonTemplateList = new AdvancePrisonTemplateList()
  /**
   * Spelled MingJing here, but the matching state in the data hub is shiKongMiJingInfo. Both come
   * from the secretRealm folder, and neither name can be derived from the other.
   */
  readonly shiKongMingJingTemplateList = new ShiKongMingJingTemplateList()
  readonly materialCopyTemplateList = new MaterialCopyTemplateList()
  readonly gemCopyTemplateList = new GemCopyTemplateList()
  /**
   * Each kind of copy in this group has its own list, and nothing here merges them. Code that
   * handles several kinds must pick the right field itself.
   */
  readonly commonCopyTemplateList = new CommonCopyTemplateList()
  readonly leaderCopyTemplateList = new LeaderCopyTemplateList()
  /**
   * Goes with leaderCopyTemplateList, from the same folder, but is a separate object that has to
   * be read separately.
   */
  readonly leaderCopyItemTemplateList = new LeaderCopyItemTemplateList()
  // ladders
  readonly arenaAwardTemplateList = new ArenaAwardTemplateList()
  readonly valorBattleDuanTemplateList = new ValorBattleDuanTemplateList()
  /**
   * The valor battle keeps its awards apart from its duan list above, and apart from the general
   * awardTemplateList.
   */
  readonly valorBattleAwardTemplateList = new ValorBattleAwardTemplateList()
  readonly farmTemplateList = new FarmTemplateList()
  /**
   * The first of three island war lists with a capital W. The data hub's field for the same
   * feature is islandwarInfo, with a small w.
   */
  readonly islandWarDuanLevelTemplateList = new IslandWarDuanLevelTemplateList()
  readonly islandWarAwardTemplateList = new IslandWarAwardTemplateList()
  readonly islandWarMatchTemplateList = new IslandWarMatchTemplateList()
  /**
   * Comes from the emperor folder, where the data hub's chosenEmperorInfoList is also found; the
   * field names alone do not show the connection.
   */
  readonly txohTemplateList = new TxohTemplateList()
  // expeditions
  readonly bossTemplateList = new BossTemplateList()
  /**
   * Kept with the expeditions and not with the social ranks, because its class belongs to the boss
   * feature.
   */
  readonly bossRankAwardTemplateList = new BossRankAwardTemplateList()
  readonly sailCopyTemplateList = new SailCopyTemplateList()
  /**
   * One of three lists from the sail folder; the sailType constants of the base class come from
   * there too.
   */
  readonly sailCheckStarTemplateList = new SailCheckStarTemplateList()
  readonly sailPirateTemplateList = new SailPirateTemplateList()
  /**
   * One mine list here stands beside two state objects from the same folder in the data hub,
   * mineInfo and gardenActivityInfo.
   */
  readonly mineTemplateList = new MineTemplateList()
  readonly researchTemplateList = new ResearchTemplateList()
  // growth
  readonly fetterSystemTemplateList = new FetterSystemTemplateList()
  readonly talentTemplateList = new TalentTemplateList()
  /**
   * A second talent list with its own class, built independently of talentTemplateList.
   */
  readonly talentTuPoTemplateList = new TalentTuPoTemplateList()
  /**
   * The module is in the resonance folder of the growth features, together with gongMingInfo.
   */
  readonly gongMingTemplateList = new GongMingTemplateList()
  readonly roleShapeTemplateList = new RoleShapeTemplateList()
  /**
   * The shop side of the role shapes is kept here and not among the shops, next to
   * roleShapeTemplateList from the same folder.
   */
  readonly roleShapeShopTemplateList = new RoleShapeShopTemplateList()
  /**
   * The other four wardrobe lists are in the leader group. This one comes from growth/outfit, so a
   * search of the leader features will not find it.
   */
  readonly wardrobeHxTemplateList = new WardrobeHxTemplateList()
  readonly titleTemplateList = new TitleTemplateList()
  /**
   * Its class is in #config/titles, while chenghaoInfo and the neighbouring titleTemplateList come
   * from the title folder of the growth features.
   */
  readonly chenghaoTemplateList = new ChenghaoTemplateList()
  /**
   * The three treasure lists share one module in the collection folder, where collectionInfo is
   * found as well. The treasure lottery in the shops is a separate feature.
   */
  readonly treasureTemplateList = new TreasureTemplateList()
  readonly treasureSuitTemplateList = new TreasureSuitTemplateList()
  readonly treasureUpTemplateList = new TreasureUpTemplateList()
  // leader
  readonly elfLevelTemplateList = new ElfLevelTemplateList()
  /**
   * The elf has four lists from one folder, for levels, elves, stars and equipment. None of them
   * is passed to another, so a reader that needs several must fetch each one.
   */
  readonly elfTemplateList = new ElfTemplateList()
  readonly elfStarTemplateList = new ElfStarTemplateList()
  readonly elfEquipTemplateList = new ElfEquipTemplateList()
  /**
   * This and the next three are the leader's wardrobe lists; wardrobeHxTemplateList is the one
   * that stands elsewhere, under growth.
   */
  readonly wardrobeDyTemplateList = new WardrobeDyTemplateList()
  readonly wardrobeEquipTemplateList = new WardrobeEquipTemplateList()
  readonly wardrobeStarTemplateList = new WardrobeStarTemplateList()
  readonly wardrobeSuitTemplateList = new WardrobeSuitTemplateList()
  // activities
  readonly weekActivityAwardTemplateList = new WeekActivityAwardTemplateList()
  readonly weekActivityGiftTemplateList = new WeekActivityGiftTemplateList()
  /**
   * One of four week activity lists from the same folder, which also holds the activityTempType
   * constants.
   */
  readonly weekActivityOpenTemplateList = new WeekActivityOpenTemplateList()
  readonly weekActivityTargetTemplateList = new WeekActivityTargetTemplateList()
  readonly accRechargeGiftTemplateList = new AccRechargeGiftTemplateList()
  /**
   * Comes from the welfare folder, like the recharge gift, seven login and recharge activity lists
   * around it.
   */
  readonly dailyAttendanceTemplateList = new DailyAttendanceTemplateList()
  readonly gateTokenTemplateList = new GateTokenTemplateList()
  readonly sevenLoginTemplateList = new SevenLoginTemplateList()
  readonly rechargeActivityTemplateList = new RechargeActivityTemplateList()
  /**
   * Named reward here, whereas the state from the same pass folder is progressAwardInfo.
   */
  readonly progressRewardTemplateList = new ProgressRewardTemplateList()
  /**
   * Ends in a small-l list, unlike its class. The state from the same trip folder is
   * adventureTripInfo, with the words in another order.
   */
  readonly activityAdventureTemplatelist = new ActivityAdventureTemplateList()
  readonly onlineAwardTemplateList = new OnlineAwardTemplateList()

  /**
   * Kept out of the constructor so that work which the rule above bars from construction can wait
   * until the caller is ready. It does not touch the template lists, so a new list with an init of
   * its own must be added here or it will not be called from this class.
   */
  init(): void {
    this.redDotId.init()
    this.audioType.init()
  }
}
