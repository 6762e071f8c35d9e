/*
 * Shows the player's state as plain text on one label. Once the scene is initialised, a tick
 * handler rebuilds the whole text at a fixed pace from the data and config hubs. Nothing is kept
 * between two looks, so a change in the hubs shows up at the next one.
 */
import { PayType } from '../config/itemId.table'
import { platform } from '../core/platform'
import { Label, type Node2D } from '../engine'
import { configHub, dataHub, managerHub } from '../hubs'
import type { Scenes } from './screen'

/** All bag types; there is no second one. */
const BAGS = [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13]
/** Frames between two looks at the state. */
const PACE = 10

/** Stands where the battle is to come: the player's state as the server sends it, in words. */
export class StateScene implements Scenes {
  readonly gateSceneController = null
  private readonly label = new Label()

  constructor(private readonly layer: Node2D) {}

  prepare(done: () => void): void {
    // Called before the method returns, as there is nothing to load first.
    done()
  }

  initScene(): void {
    const { label } = this
    Object.assign(label, { x: 40, y: 90, width: 640, fontSize: 22, color: '#ffffff', wordWrap: true, leading: 10 })
    this.layer.addChild(label)
    managerHub.tickManager.addTick(this.tick, this)
  }

  private tick(): void {
    // With a pace of 10, frames 20 and 30 redraw and 21 to 29 leave the text as it is.
    if (platform.frame.count % PACE === 0) this.label.text = describe()
  }

  reConnect(): void {}
  startGateTrip(): void {}
  compileShader(): void {}
}

function describe(): string {
  const { selfPlayerInfo: player, itemInfoList, heroInfoList, systemDateInfo } = dataHub
  const { roleTemplateList } = configHub
  // The keys of PayType serve as labels, so an entry added there appears here too.
  const money = Object.entries(PayType).map(([name, type]) => `${name} ${player.moneyInfo.getMoneyCountByType(type)}`)
  // Two lookups lead from id to name; without a name the bare id is shown.
  const nameOf = (heroId: number) => roleTemplateList.getInfo2(roleTemplateList.getInfo(heroId))?.name ?? heroId
  const heroes = [...heroInfoList.getHeroInfoMap().values()].map(hero => `${nameOf(hero.templateId)} ${hero.level}级`)
  const items = BAGS.flatMap(type => itemInfoList.getItemList(type)).map(item => `${item.template?.name} ${item.count}`)
  return [
    `${player.nick}  ${player.serverName}  ${systemDateInfo.secondsToDateString1(systemDateInfo.getSystemTime())}`,
    `等级 ${player.userLevel}  战力 ${player.fight}  关卡 ${player.currentGateId}`,
    money.join('  '),
    `英雄 ${heroes.join('  ')}`,
    `阵容 ${heroInfoList.getBattleHeroIds().map(nameOf).join('  ')}`,
    `道具 ${items.join('  ')}`,
  ].join('\n')
}
