import { PanelId } from '../config/panelId.table'
import { platform } from '../core/platform'
import { Label, Node2D, stage } from '../engine'
import { dataHub, managerHub } from '../hubs'
import type { ServerItemInfo } from '../net/serverItemInfo'
import { TCreator } from '../ui/kit/tCreator'
import { PanelClasses } from '../ui/panels/panelClasses'
import { UIManager } from '../ui/panels/uiManager'
import { LoadingView } from './loadingView'
import { panelModules } from './panelModules'
import type { DialogParams, Screen } from './screen'
import { silentScreen } from './silentScreen'

// Stands where screens are still to come: the log-in as a list of servers, notices as plain texts.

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

// biome-ignore lint/suspicious/noExplicitAny: each operation has its own arguments
const operations: Record<string, (...args: any[]) => void> = {
  showFloatTip: float,
  showFloatDesc: (id: number, ...args: unknown[]) => float(managerHub.yuyanbaoManager.getDescript(id, ...args)),
  showDialogTip2: ask,
}

class PlainUIManager extends UIManager {
  override showPanel(panelId: number, params?: unknown): void {
    clear()
    if (panelId === PanelId.startLoginPanel) showServers()
    else super.showPanel(panelId, params)
  }
}

export function plainScreen(): Screen {
  const uiManager = new PlainUIManager(root, new PanelClasses(panelModules))
  root.addChild(page)
  return {
    ...silentScreen((_part, operation, args) => operations[operation]?.(...args)),
    visible: true,
    scene2d: root,
    uiManager,
    tCreator: new TCreator(),
    adapt() {
      if (platform.device.isIPad) stage.scaleMode = 'fixedHeight'
    },
    createLoading: () => root.addChild(new LoadingView()),
  }
}
