import { VideoList } from '../battle/replay/videoList'
import { SystemDateInfo } from '../core/systemDateInfo'
import { CommonCopyInfo } from '../features/dungeons/commonCopy/commonCopyInfo'
import { LeaderCopyInfo } from '../features/dungeons/leaderCopy/leaderCopyInfo'
import { MaterialCopyInfo } from '../features/dungeons/material/materialCopyInfo'
import { AdvancePrisonInfo } from '../features/dungeons/tower/advancePrisonInfo'
import { MineInfo } from '../features/expeditions/mine/mineInfo'
import { ResearchInfo } from '../features/expeditions/research/researchInfo'
import { GemInfoList } from '../features/gear/gem/gemInfoList'
import { RingInfo } from '../features/gear/ring/ringInfo'
import { StarPatternInfo } from '../features/gear/starPattern/starPatternInfo'
import { CollectionInfo } from '../features/growth/collection/collectionInfo'
import { RoleShapeInfo } from '../features/growth/outfit/roleShapeInfo'
import { GongMingInfo } from '../features/growth/resonance/gongMingInfo'
import { TalentInfo } from '../features/growth/talent/talentInfo'
import { ChenghaoInfo } from '../features/growth/title/chenghaoInfo'
import { TitleInfo } from '../features/growth/title/titleInfo'
import { OnHookInfo } from '../features/home/onHook/onHookInfo'
import { ArenaInfo } from '../features/ladders/arena/arenaInfo'
import { ElfInfo } from '../features/leader/elf/elfInfo'
import { MountInfo } from '../features/leader/wardrobe/mountInfo'
import { SettingInfo } from '../features/profile/settings/settingInfo'
import { StartInfo } from '../net/startInfo'
import { EquipInfoList } from '../state/equipInfoList'
import { HeroInfoList } from '../state/heroInfoList'
import { ItemInfoList } from '../state/itemInfoList'
import { SelfPlayerInfo } from '../state/selfPlayerInfo'
import { Session } from './session'

/**
 * The state hub: one line per info, grouped by the feature that owns it. Fields that belong to none are in `Session`.
 * Nothing built here may use a hub in its constructor.
 */
export class DataHub extends Session {
  // core
  readonly systemDateInfo = new SystemDateInfo()
  readonly startInfo = new StartInfo()
  readonly selfPlayerInfo = new SelfPlayerInfo()
  readonly itemInfoList = new ItemInfoList()
  readonly heroInfoList = new HeroInfoList()
  readonly equipInfoList = new EquipInfoList()
  // battle and scenes
  readonly videoList = new VideoList()
  // home
  readonly onHookInfo = new OnHookInfo()
  // heroes
  // gear
  readonly ringInfo = new RingInfo()
  readonly gemInfoList = new GemInfoList()
  readonly starPatternInfo = new StarPatternInfo()
  // profile
  readonly settingInfo = new SettingInfo()
  // social
  // shops
  // dungeons
  readonly advancePrisonInfo = new AdvancePrisonInfo()
  readonly materialCopyInfo = new MaterialCopyInfo()
  readonly commonCopyInfo = new CommonCopyInfo()
  readonly leaderCopyInfo = new LeaderCopyInfo()
  // ladders
  readonly arenaInfo = new ArenaInfo()
  // expeditions
  readonly researchInfo = new ResearchInfo()
  readonly mineInfo = new MineInfo()
  // growth
  readonly talentInfo = new TalentInfo()
  readonly roleShapeInfo = new RoleShapeInfo()
  readonly titleInfo = new TitleInfo()
  readonly chenghaoInfo = new ChenghaoInfo()
  readonly gongMingInfo = new GongMingInfo()
  readonly collectionInfo = new CollectionInfo()
  // leader
  readonly mountInfo = new MountInfo()
  readonly elfInfo = new ElfInfo()
  // activities
}
