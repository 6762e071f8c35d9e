import type { RoleInfo } from '#battle/fighter/roleInfo'
import { SceneConst as S } from '#config/battle/sceneConst.table'
import { EventType as E } from '#config/eventType.table'
import type { Point3 } from '#core/math/geometry'
import { Image2D } from '#engine'
import { managerHub } from '#hubs'
import { FighterOverlay } from './fighterOverlay'

const SHEET = 'bloodBar/bloodBar'
const WIDTH = 66
/** Frames in which the trailing bar catches up. */
const TRAIL_STEPS = 20
/** Tolerance for the rounding errors of the steps. */
const CAUGHT_UP = 1e-9

function setFraction(bar: Image2D, fraction: number): void {
  bar.scaleX = fraction > 0 ? Math.min(fraction, 1) : 0
}

/** HP with a trailing strip for fresh damage, anger and shield. */
export class BloodBar extends FighterOverlay {
  override name = 'bloodBar'
  readonly hpBg = this.addImage('jindutiaobg', 0, 0, WIDTH, 9)
  readonly trailBar = this.addImage('diaoxue', 1, 0, 64, 7)
  readonly hpBar = this.addImage('jindutiaoL', 1, 0, 64, 7)
  readonly angerBg = this.addImage('jindutiaobg2', 0, 9, 64, 5)
  readonly angerBar = this.addImage('jindutiao2', 1, 9, 62, 3)
  readonly shieldBg = this.addImage('jindutiaobg2', 0, 14, 64, 5)
  readonly shieldBar = this.addImage('jindutiao3', 1, 14, 62, 3)
  private trail = 1
  private target = 1
  private trailStep = 0

  constructor(private readonly battleType: number) {
    super()
  }

  private addImage(picture: string, x: number, y: number, width: number, height: number): Image2D {
    const image = this.addChild(new Image2D())
    image.skin = managerHub.pathManager.getAtlasOnce(SHEET, picture)
    image.setSize(width, height)
    image.setPosition(x, y)
    return image
  }

  setInfo(info: RoleInfo): void {
    this.follow(info)
    if (info.isEnemy) this.hpBar.skin = managerHub.pathManager.getAtlasOnce(SHEET, 'jindutiaoH')
    info.on(E.Scene_Update_Hp, this, this.onUpdateHp)
    info.on(E.Scene_Update_Anger, this, this.onUpdateAnger)
    info.on(E.Scene_Update_Shield, this, this.onUpdateShield)
    this.onUpdatePosition(info.getPosition())
    this.trail = info.getHpRatio() || 0
    setFraction(this.hpBar, this.trail)
    setFraction(this.trailBar, this.trail)
    this.onUpdateAnger()
    this.angerBg.visible = this.angerBar.visible = info.angerBarVisible
    this.shieldBg.visible = this.shieldBar.visible = false
  }

  onUpdatePosition(feet: Readonly<Point3>): void {
    this.placeOverHead(feet, -WIDTH / 2)
  }

  private onUpdateHp(): void {
    this.target = this.info.getCurrentHp() / this.info.getBaseTotalHp() || 0
    setFraction(this.hpBar, this.target)
    this.trailStep = (this.trail - this.target) / TRAIL_STEPS
    managerHub.tickManager.addTick(this.moveMotion, this, this.battleType)
  }

  private moveMotion(): void {
    if (this.trail > this.target) this.trail -= this.trailStep
    if (this.trail <= this.target + CAUGHT_UP) {
      this.trail = this.target
      this.reset()
    }
    setFraction(this.trailBar, this.trail)
  }

  private onUpdateAnger(): void {
    if (this.info.angerBarVisible) setFraction(this.angerBar, this.info.getAnger() / S.ANGER_LIMIT)
  }

  private onUpdateShield(): void {
    const total = this.info.getTotalShield()
    this.shieldBg.visible = this.shieldBar.visible = total > 0
    if (total > 0) setFraction(this.shieldBar, this.info.getCurrentShield() / total)
  }

  reset(): void {
    managerHub.tickManager.removeTick(this.moveMotion, this)
  }

  protected override disposed(): void {
    this.reset()
    this.info.off(E.Scene_Update_Hp, this, this.onUpdateHp)
    this.info.off(E.Scene_Update_Anger, this, this.onUpdateAnger)
    this.info.off(E.Scene_Update_Shield, this, this.onUpdateShield)
  }
}
