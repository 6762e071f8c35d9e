import { platform } from '../core/platform'
import { Label, stage } from '../engine'
import { managerHub } from '../hubs'
import { TCreator } from '../ui/kit/tCreator'
import { PanelClasses } from '../ui/panels/panelClasses'
import { UIManager } from '../ui/panels/uiManager'
import { LoadingView } from './loadingView'
import { panelModules } from './panelModules'
import type { DialogParams, Screen } from './screen'
import { silentScreen } from './silentScreen'
import { StateScene } from './stateScene'

// Notices and dialogs as plain texts, where their panels are still to come.

const root = stage.root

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

export function plainScreen(): Screen {
  const uiManager = new UIManager(root, new PanelClasses(panelModules))
  return {
    ...silentScreen((_part, operation, args) => operations[operation]?.(...args)),
    visible: true,
    scene2d: root,
    uiManager,
    tCreator: new TCreator(),
    scenes: new StateScene(uiManager.sceneLayer),
    adapt() {
      if (platform.device.isIPad) stage.scaleMode = 'fixedHeight'
    },
    createLoading: () => root.addChild(new LoadingView()),
  }
}
