import { PayType } from '../config/itemId.table'
import { PanelId } from '../config/panelId.table'
import { platform } from '../core/platform'
import { Label, Node2D, stage } from '../engine'
import { configHub, dataHub, managerHub } from '../hubs'
import type { ServerItemInfo } from '../net/serverItemInfo'
import { LoadingView } from './loadingView'
import type { DialogParams, Screen } from './screen'
import { silentScreen } from './silentScreen'

// Stands where the screens are still to come: a list of servers, then the player's state as the server sends it.

const LINE = 34
/** All bag types; there is no second one. */
const BAGS = [1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13]
const root = stage.root
const page = new Node2D()

const clear = () => {
  for (const child of [...page.children]) child.destroy()
}

function write(text: string, y: number, onClick?: () => void): Label {
  const label = page.addChild(new Label())
  label.setPosition(40, y)
  label.fontSize = 24
  label.color = onClick ? '#ffe25e' : '#ffffff'
  label.text = text
  if (onClick) label.on('click', onClick)
  return label
}

function showServers(): void {
  clear()
  managerHub.hideLoading()
  const { startInfo } = dataHub
  const enter = (server: ServerItemInfo) => {
    const { ip, port, id: serverId } = server
    Object.assign(startInfo, { ip, port, serverId, serverName: server.title, areaId: server.area.id })
    startInfo.setCurServerInfo(server)
    managerHub.moduleControllers.startController.connectSocket()
  }
  startInfo.on('server_list_data_complete', page, () => {
    clear()
    write(`账号 ${startInfo.userName}`, 80)
    startInfo.serverList
      .flatMap(area => area.list)
      .forEach((server, i) => {
        write(`${server.area.name} ${server.title}`, 140 + i * 50, () => enter(server))
      })
  })
  managerHub.moduleControllers.startController.loadServerList()
}

function showState(): void {
  clear()
  const label = write('', 80)
  label.width = 640
  label.wordWrap = true
  label.leading = LINE - 24
  managerHub.tickManager.addTick(() => {
    if (platform.frame.count % 10 === 0) label.text = describe()
  }, label)
}

function describe(): string {
  const { selfPlayerInfo: player, itemInfoList, heroInfoList, systemDateInfo } = dataHub
  const names = Object.entries(PayType).map(([name, type]) => `${name} ${player.moneyInfo.getMoneyCountByType(type)}`)
  const heroes = [...heroInfoList.getHeroInfoMap().values()].map(
    hero => `${configHub.roleTemplateList.getInfo2(configHub.roleTemplateList.getInfo(hero.templateId))?.name} ${hero.level}`,
  )
  return [
    `${player.nick}  ${player.serverName}  ${systemDateInfo.secondsToDateString1(systemDateInfo.getSystemTime())}`,
    `等级 ${player.userLevel}  战力 ${player.fight}  关卡 ${player.currentGateId}`,
    names.join('  '),
    `英雄 ${heroes.join('  ')}`,
    `阵容 ${heroInfoList.getBattleHeroIds().join('  ')}`,
    `道具 ${BAGS.flatMap(type => itemInfoList.getItemList(type))
      .map(item => `${item.template?.name} ${item.count}`)
      .join('  ')}`,
  ].join('\n')
}

/** A line that fades from sight after a while. */
function float(text: string): void {
  const label = root.addChild(new Label())
  label.setPosition(40, 600)
  label.fontSize = 28
  label.color = '#ffffff'
  label.text = text
  platform.timer.once(2000, label, label.destroy)
}

function ask({ desc, btn1Text, onBtn1Click, cbTarget }: DialogParams): void {
  const label = root.addChild(new Label())
  label.setPosition(40, 560)
  label.fontSize = 28
  label.color = '#ffe25e'
  label.text = `${desc}\n[ ${btn1Text ?? managerHub.yuyanbaoManager.getDescript(10000035)} ]`
  label.on('click', () => {
    label.destroy()
    onBtn1Click?.call(cbTarget)
  })
}

const panels: Record<number, () => void> = { [PanelId.startLoginPanel]: showServers, [PanelId.fightPanel]: showState }

// biome-ignore lint/suspicious/noExplicitAny: each operation has its own arguments
const operations: Record<string, (...args: any[]) => void> = {
  showPanel: (panelId: number) => panels[panelId]?.(),
  showFloatTip: float,
  showFloatDesc: (id: number, ...args: unknown[]) => float(managerHub.yuyanbaoManager.getDescript(id, ...args)),
  showDialogTip2: ask,
}

export function plainScreen(): Screen {
  root.addChild(page)
  return {
    ...silentScreen((_part, operation, args) => operations[operation]?.(...args)),
    visible: true,
    adapt() {
      if (platform.device.isIPad) stage.scaleMode = 'fixedHeight'
    },
    createLoading: () => root.addChild(new LoadingView()),
  }
}
