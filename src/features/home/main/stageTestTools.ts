import { platform } from '#core/platform'
import { dataHub, managerHub } from '#hubs'
import type { TUIInputLabel } from '#ui/kit/tuiInputLabel'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'

const SPEEDS = [1, 1.5, 2, 3]
const HEIGHT = 40
const INK = '#2b2140'

/**
 * Test builds only: pauses the game, changes the speed of the gate scene and fights a chosen gate. Players use such builds
 * too, so the tools stay hidden until a long press on `handle`.
 */
export class StageTestTools {
  private readonly nodes: TUINode[] = []
  private isShown = false
  private isPaused = false
  private speed = SPEEDS[0]
  private readonly gateInput: TUIInputLabel

  constructor(
    private readonly layer: TUINode,
    handle: TUINode,
  ) {
    handle.addLongClickCallBack(this.toggle, this)
    const ground = managerHub.tCreator.createImage()
    ground.setCommonSkin('float_plate')
    ground.setSize(250, 156)
    ground.setTouchEnable(true)
    this.add(ground, 'testTools', 470, 8)
    this.addLabel('pauseLabel', '行动中', 600, 20, 100, this.changePause)
    this.addLabel('speedLabel', '1倍速', 600, 65, 100, this.changeSpeed)
    this.addLabel('testLabel', '点击开始测试', 480, 120, 165, this.gogogo)
    const input = managerHub.tCreator.createInputLabel()
    input.setFontSize(35)
    input.setOutLine(4, INK)
    input.setRestrict('0-9')
    input.setString('1')
    this.place(input, 'gateInput', 650, 110, 100)
    this.gateInput = input
  }

  private addLabel(name: string, text: string, x: number, y: number, width: number, tap: (label: TUILabel) => void): void {
    const label = managerHub.tCreator.createLabel()
    label.setFontSize(26)
    label.setOutLine(INK)
    label.setString(text)
    label.addTouchCallBack(tap, this)
    this.place(label, name, x, y, width)
  }

  private place(node: TUILabel | TUIInputLabel, name: string, x: number, y: number, width: number): void {
    node.setColor('#ffffff')
    node.setSize(width, HEIGHT)
    this.add(node, name, x, y)
  }

  private add(node: TUINode, name: string, x: number, y: number): void {
    node.setName(name)
    node.setPosition(x, y)
    node.hide()
    this.layer.addNode(node)
    this.nodes.push(node)
  }

  private toggle(): void {
    this.show(!this.isShown)
  }

  show(isShown: boolean): void {
    this.isShown = isShown
    for (const node of this.nodes) node.setVisible(this.isShown)
    const frameRate = dataHub.scene2d?.childByName('rateLabel')
    if (frameRate) frameRate.visible = this.isShown
  }

  private changePause(label: TUILabel): void {
    this.isPaused = !this.isPaused
    platform.frame.scale = this.isPaused ? 0 : 1
    label.setString(this.isPaused ? '暂停中' : '行动中')
  }

  private changeSpeed(label: TUILabel): void {
    this.speed = SPEEDS[(SPEEDS.indexOf(this.speed) + 1) % SPEEDS.length]
    dataHub.battleSpeed[1] = this.speed
    label.setString(`${this.speed}倍速`)
  }

  private gogogo(label: TUILabel): void {
    label.setString('正在测试')
    managerHub.moduleControllers.gateSceneController?.gateController.goToHeroTest(Number(this.gateInput.getCurrentText()))
  }
}
