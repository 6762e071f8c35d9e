import { UIConst } from '#config/panels/uiConst'
import { SECOND_MS } from '#core/time/durations'
import { Node2D } from '#engine'
import { managerHub } from '#hubs'
import { SceneType } from '#scene/sceneContext'
import { CELL_SIZE } from '#ui/cells/cellSize'
import type { EffectObj2D } from '#ui/effects/effectObj2D'
import type { TUIImage } from '#ui/kit/tuiImage'
import { TUINode } from '#ui/kit/tuiNode'

const MASK_SIZE = 142
const GLOW = 500089
const BURST = 500099
const EFFECT_PLACE = [75, 71, 2.1] as const
/** Milliseconds before the cast: the mask shrinks from `from` to `to`, and is full again at `refill`. */
const WINDOW = { from: 8600, to: -400, refill: -1400, length: 9000 }
/** When the play time reaches `end` it returns to `start`, so the mask shrinks again every 50 seconds. */
const LOOP = { end: 51_000, start: 1000 }

/** An elf's skill in a battle HUD, covered by a mask that shrinks until the elf casts. */
export class SkillCdGrid extends TUINode {
  private readonly bg: TUIImage
  private readonly icon: TUIImage
  private mask: TUIImage | null = null
  private plus: TUIImage | null = null
  private glow: EffectObj2D | null = null
  /** Milliseconds from the start of the fight to the first cast. */
  private startTime = 0
  private playTime = 0
  private isMaskChanged = false

  /** Scene type 1 is the gate scene, 2 the replay scene. The cooldown runs during its fights, at its speed. */
  constructor(private readonly sceneType: number) {
    super()
    this.setPrefab(new Node2D())
    this.setName('skillSlot')
    this.setSize(CELL_SIZE, CELL_SIZE)
    this.bg = this.addImage('bg', 0, 0, CELL_SIZE, CELL_SIZE)
    this.icon = this.addImage('icon', 0, 0, CELL_SIZE, CELL_SIZE)
    this.setQuality()
  }

  private addImage(name: string, x: number, y: number, width: number, height: number, index?: number): TUIImage {
    const image = managerHub.tCreator.createImage()
    image.setName(name)
    image.setPosition(x, y)
    image.setSize(width, height)
    this.addNode(image, index)
    return image
  }

  setQuality(quality = 0): void {
    this.bg.setCommonSkin(UIConst.getQualityBgName(quality))
  }

  setIcon(sheet?: string | null, picture?: string | null): void {
    this.icon.setVisible(!!sheet && !!picture)
    if (!sheet || !picture) {
      this.icon.clearImage()
      return
    }
    this.icon.loadSheetPic(sheet, picture)
    if (this.mask) return
    this.mask = this.addImage('mask', 3, 0, MASK_SIZE, MASK_SIZE, this.icon.getOrder() + 1)
    this.mask.setCommonSkin('cells_zhezhao')
    this.mask.setSizeGrid('20,20,20,20,0')
  }

  setJiahao(isShown: boolean): void {
    if (isShown && !this.plus) {
      this.plus = this.addImage('jiahao', 28, 28, 83, 87)
      this.plus.setCommonSkin('jiahao')
    }
    this.plus?.setVisible(isShown)
  }

  // ---- effects

  playEffect(): void {
    this.spawnEffect(BURST, ...EFFECT_PLACE)
  }

  /** With `isDelayed` the glow is switched one second later. */
  setSelected(isSelected: boolean, isDelayed = false): void {
    this.stopTimer(this.removeGlow)
    if (isSelected) this.glow ??= this.spawnEffect(GLOW, ...EFFECT_PLACE)
    else if (isDelayed) this.startTimer(SECOND_MS, this.removeGlow)
    else this.removeGlow()
  }

  private removeGlow(): void {
    this.glow?.dispose()
    this.glow = null
  }

  // ---- the cooldown

  /** `row` is a row of `ELF_SKILL_CD`. Without it the slot shows no cooldown. */
  setCondition(row?: readonly number[] | null): void {
    if (row) {
      this.startTime = row[1] * SECOND_MS
      this.resetSkillCD()
      return
    }
    this.mask?.dispose()
    this.mask = null
    this.stopTick(this.playSkillCD)
  }

  resetSkillCD(): void {
    this.playTime = 0
    if (!this.mask) return
    this.mask.component!.height = MASK_SIZE
    this.startTick(this.playSkillCD, this.sceneType)
  }

  private playSkillCD(elapsed: number): void {
    const { gateSceneController, battleSceneController } = managerHub.moduleControllers
    const scene = this.sceneType === SceneType.gate ? gateSceneController : battleSceneController
    const mask = this.mask?.component
    if (!mask || !scene?.sceneInfo.isBattleFighting) return
    this.playTime += elapsed
    const timeLeft = this.startTime - this.playTime
    if (timeLeft >= WINDOW.to && timeLeft <= WINDOW.from) {
      mask.height = Math.max(Math.floor((timeLeft / WINDOW.length) * MASK_SIZE), 0)
      this.isMaskChanged = true
    } else if (timeLeft <= WINDOW.refill && this.isMaskChanged) {
      mask.height = MASK_SIZE
      this.isMaskChanged = false
    }
    if (this.playTime >= LOOP.end) this.playTime = LOOP.start
  }
}
