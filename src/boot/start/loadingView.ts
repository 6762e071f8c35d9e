import { platform } from '#core/platform'
import { Image2D, Label, Node2D } from '#engine'
import type { Prefab } from '#engine/2d/prefab'
import type { Resource } from '#engine/services'
import { tweens } from '#engine/tweens'
import type { LoadingView as View } from '../screen/screenParts'
import { failureDialog, splash, write } from './drawnParts'

const FOLDER = 'resources/ui/loadingView'
const BACKGROUND = { width: 720, height: 1600 }
const DESIGN_HEIGHT = 1280
const BAR_WIDTH = 600
const CAT_WIDTH = 140
/** The first runner ends where the bar ends, the second one begins there. */
const RUNNERS = [
  { url: 'resources/res/spine/1010/1010.lh', offset: -CAT_WIDTH },
  { url: 'resources/res/spine/1011/1011.lh', offset: 0 },
]
/** Design pixels from the bottom of the stage up to the runners. */
const RUNNER_HEIGHT = 235
/** Milliseconds for which a tip stays, and in which it fades. */
const TIP_STAYS = 2500
const TIP_FADES = 500

interface Callback {
  readonly call: () => void
  readonly target: object
}

/** The picture with the loading bar; shown from the first moment, and again at every change of the account. */
export class LoadingView extends Node2D implements View {
  private readonly background = new Image2D()
  private box: Node2D | null = null
  private bar: Node2D | null = null
  private barStart = 0
  private readonly runners: { node: Node2D; offset: number }[] = []
  private versionText = ''
  private kefuVisible = false
  private versionLink: Callback | null = null
  private ageNotice: Callback | null = null
  private kefuNotice: Callback | null = null
  private flowTip: Node2D | null = null
  private flowTipShows = false
  private failure: Node2D | null = null
  private splash: Node2D | null = null
  private readonly retries: (() => void)[] = []

  constructor(private readonly shown: (view: Node2D) => void = () => {}) {
    super()
    this.name = 'loadingView'
    this.touchEnabled = true
    this.setEdges({ left: 0, right: 0, top: 0, bottom: 0 })
    this.background.setSize(BACKGROUND.width, BACKGROUND.height)
    this.background.setEdges({ centerX: 0, centerY: 0 })
    this.addChild(this.background)
    this.background.on('loaded', () => shown(this))
  }

  loadPictures(background: Resource | null): void {
    this.closeFailure()
    this.background.skin = background?.url ?? `${FOLDER}/loadingBg.jpg`
    // Sheet and prefab load at the same time. With the sheet the view is complete from its first frame.
    let prefab: Resource | null = null
    let isSheetSettled = false
    const build = () => {
      if (isSheetSettled && prefab && !this.box) this.build((prefab.data as Prefab).create())
    }
    platform.loader.load(`${FOLDER}/loadingView.atlas`, 'sheet', () => {
      isSheetSettled = true
      build()
    })
    platform.loader.load(`${FOLDER}/loadingView.lh`, 'prefab', file => {
      prefab = file
      build()
    })
  }

  private build(box: Node2D): void {
    this.box = box
    box.setEdges({ top: 0, bottom: 0, centerX: 0 })
    this.addChild(box, 1)
    const down = box.childByName('down')!
    down.setEdges({ bottom: DESIGN_HEIGHT - down.y - down.height })
    this.bar = down.childByName('H5jindutiao')!
    this.barStart = down.x + this.bar.x
    this.bar.width = 0
    const link = down.addChild(new Node2D())
    link.setPosition(50, 50)
    link.setSize(610, 180)
    this.onClick(link, () => this.versionLink)
    const buttons = { shilingtishi: () => this.ageNotice, kefuBtn: () => this.kefuNotice }
    for (const [name, callback] of Object.entries(buttons)) this.onClick(box.find(`up/${name}`)!, callback)
    box.find('up/cleanBtn')!.on('click', () => {
      platform.device.clearFiles()
      this.showFlowTip('大约3秒左右完成清理...')
    })
    this.setVersion(this.versionText)
    this.setKefuVisible(this.kefuVisible)
    for (const { url, offset } of RUNNERS)
      platform.loader.load(url, 'prefab', file => {
        if (!file) return
        const node = (file.data as Prefab).create()
        node.setEdges({ bottom: RUNNER_HEIGHT - node.height })
        box.addChild(node)
        this.runners.push({ node, offset })
        this.placeRunners()
      })
  }

  private onClick(node: Node2D, callback: () => Callback | null): void {
    node.on('click', () => {
      const handler = callback()
      handler?.call.call(handler.target)
    })
  }

  setProgress(percent: number): void {
    if (!this.bar) return
    this.bar.width = Math.floor(Math.min(percent, 100) * BAR_WIDTH * 0.01)
    this.placeRunners()
  }

  private placeRunners(): void {
    for (const { node, offset } of this.runners) node.x = Math.max(this.barStart + this.bar!.width, CAT_WIDTH) + offset
  }

  setVersion(text: string): void {
    this.versionText = text
    const label = this.box?.find('down/version')
    if (label instanceof Label) label.text = text
  }

  /** Shows the button of customer service. Outside of mini-games it takes the place of the clean-up button. */
  setKefuVisible(visible: boolean): void {
    this.kefuVisible = visible
    const clean = this.box?.find('up/cleanBtn')
    const kefu = this.box?.find('up/kefuBtn')
    if (!clean || !kefu) return
    const { isMiniGame } = platform.device
    clean.visible = isMiniGame
    kefu.visible = visible
    if (visible && !isMiniGame) kefu.setPosition(clean.x, clean.y)
  }

  setVersionLinkCb(call: () => void, target: object): void {
    this.versionLink = { call, target }
  }

  setAgeNoticeCb(call: () => void, target: object): void {
    this.ageNotice = { call, target }
  }

  setKefuNoticeCb(call: () => void, target: object): void {
    this.kefuNotice = { call, target }
  }

  /** Hides the view, with the question whether to try again: what was missing has come after all. */
  hide(): void {
    this.visible = false
    this.closeFailure()
  }

  private closeFailure(): (() => void)[] {
    this.failure?.destroy()
    this.failure = null
    return this.retries.splice(0)
  }

  show(_text?: string): void {
    this.visible = true
  }

  hold(dialog: Node2D): void {
    this.addChild(dialog)
  }

  showFlowTip(text: string): void {
    if (this.flowTipShows) return
    this.flowTipShows = true
    this.flowTip ??= this.createFlowTip()
    const tip = this.flowTip
    tip.setPosition(this.width / 2 - 200, this.height / 3)
    write(tip, text, 0, 100, 30)
    tip.alpha = 1
    tip.visible = true
    const done = () => {
      tip.visible = false
      this.flowTipShows = false
    }
    tweens.to(tip as Node2D, { alpha: 0 }, TIP_FADES, { delay: TIP_STAYS, done })
  }

  /** Offers to try again. The button needs no picture, since pictures may be what did not load. */
  showFailure(retry: () => void): void {
    this.retries.push(retry)
    if (this.failure) return
    const wasVisible = this.visible
    this.visible = true
    if (!this.box) this.splash ??= this.addChild(splash(), 0)
    this.shown(this)
    this.failure = this.addChild(
      failureDialog(() => {
        this.visible = wasVisible
        for (const again of this.closeFailure()) again()
      }),
    )
  }

  private createFlowTip(): Node2D {
    const tip = this.addChild(new Node2D())
    tip.name = 'flowTipsLayer'
    tip.setSize(400, 100)
    tip.drawRect(0, 0, 400, 100, '#000000', 0.7)
    return tip
  }
}
