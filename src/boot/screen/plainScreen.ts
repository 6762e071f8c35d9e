import { platform } from '#core/platform'
import { setFields } from '#core/record'
import { Label, type Node2D, stage, startSettings } from '#engine'
import { EffectManager } from '#ui/effects/effectManager'
import { FonclipManager } from '#ui/fonclipManager'
import { NewlyGuideManager } from '#ui/guide/newlyGuideManager'
import { TCreator } from '#ui/kit/tCreator'
import { PanelClasses } from '#ui/panels/panelClasses'
import { UIManager } from '#ui/panels/uiManager'
import { TipsManager } from '#ui/tips/tipsManager'
import { panelModules } from '../hubs/panelModules'
import { LoadingView } from '../start/loadingView'
import type { Screen } from './screenParts'

const root = stage.root

/** Lies above the layers of the two battle scenes and below all panels. The stage tools of the main menu show it. */
function rateLabel(): (text: string) => void {
  let label: Label | null = null
  return text => {
    label ??= setFields(root.addChild(new Label(), 2), {
      name: 'rateLabel',
      visible: false,
      x: 100,
      y: 130,
      fontSize: 25,
      bold: true,
      color: 0xffffff,
    })
    label.text = text
  }
}

/** Loads the whole font: the log-in has only the letters that it needs itself. */
function moreLetters(): Promise<void> {
  return new Promise((resolve, reject) => {
    const { moreFont } = startSettings
    platform.loader.load(moreFont, 'font', font => (font ? resolve() : reject(new Error(`${moreFont} did not load`))))
  })
}

interface Page extends Pick<Screen, 'runScripts'> {
  /** Called when the loading view has something to show. */
  shown?(view: Node2D): void
}

export function plainScreen({ shown, runScripts }: Page = { async runScripts() {} }): Screen {
  const uiManager = new UIManager(root, new PanelClasses(panelModules))
  let game: typeof import('./gameScreen') | null = null
  return {
    visible: true,
    hasMainViews: true,
    scene2d: root,
    uiManager,
    tCreator: new TCreator(),
    tipsManager: new TipsManager(),
    fonclipManager: new FonclipManager(),
    effectManager: new EffectManager(),
    newlyGuideManager: new NewlyGuideManager(),
    runScripts,
    createScenes: () => game?.createScenes() ?? null,
    async prepare() {
      const addGame = async () => {
        await runScripts('game', 'world', 'windows')
        game = await import('./gameScreen')
        await game.addGameScreen()
      }
      // The letters come before the player can read anything that needs them.
      await Promise.all([addGame(), platform.device.isMiniGame ? null : moreLetters()])
    },
    adapt() {
      if (platform.device.isIPad) stage.scaleMode = 'fixedHeight'
    },
    createLoading: () => root.addChild(new LoadingView(shown)),
    showRate: rateLabel(),
  }
}
