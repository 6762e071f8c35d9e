import { platform } from '#core/platform'
import { SharedText } from '#core/text/sharedText.table'
import { fillNumZero } from '#core/text/textFormat'
import { text } from '#core/text/yuyanbaoManager'
import { DAY_SEC, HOUR_SEC, SECOND_MS } from '#core/time/durations'
import { dataHub, managerHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUILabel } from '#ui/kit/tuiLabel'
import type { TUINode } from '#ui/kit/tuiNode'
import type { CountdownSource } from './iconCountdowns.table'
import { iconGroups } from './iconGroups.table'
import type { IconItem } from './iconItem'

const RED = '#f75e5e'
const GREEN = '#61fb13'

/** Days and hours from one day on, else a clock with all hours. */
export function iconTimeText(seconds: number): string {
  const hours = Math.floor(seconds / HOUR_SEC)
  if (seconds > DAY_SEC) return text(SharedText.daysHours, Math.floor(seconds / DAY_SEC), hours % 24)
  return [hours, Math.floor(seconds / 60) % 60, seconds % 60].map(part => fillNumZero(part, 2)).join(':')
}

/** The time left below a menu icon. When it is over, the icon's visibility is checked again. */
export class IconCountdown extends Owner {
  private label: TUILabel | null = null
  private top = 75
  private seconds = 0
  // In frame time.
  private startTime = 0
  private lastTime = 0

  constructor(
    private readonly item: IconItem,
    private readonly source: CountdownSource,
    private readonly picture: TUINode,
  ) {
    super()
  }

  setTop(y: number): void {
    this.top = y
    this.label?.setPosition(null, y)
  }

  restart(): void {
    const seconds = this.source.seconds()
    if (seconds === null) return
    if (seconds <= 0 && !this.source.runsAtZero) {
      this.stop()
      return
    }
    this.seconds = Math.ceil(Math.max(seconds, 0))
    this.startTime = this.lastTime = platform.frame.realNow
    this.label ??= this.createLabel()
    this.label.setColor(this.source.isRed?.() ? RED : GREEN)
    if (this.seconds > 0) this.label.setString(iconTimeText(this.seconds))
    this.startTick(this.tick)
  }

  private createLabel(): TUILabel {
    const label = managerHub.tCreator.createLabel()
    label.setName('timeLabel')
    label.setPosition(-5, this.top)
    label.setSize(iconGroups[this.item.iconGroup]?.kind === 'rows' ? 90 : 100, 19)
    label.setAlign('center', 'top')
    label.setFontSize(16)
    label.setOutLine('#000000', 3)
    this.picture.addNode(label)
    return label
  }

  private tick(): void {
    const time = platform.frame.realNow
    if (time - this.lastTime < SECOND_MS) return
    this.lastTime = time
    const secondsLeft = this.seconds - Math.floor((time - this.startTime) / SECOND_MS)
    if (secondsLeft > 0) {
      this.label!.setString(iconTimeText(secondsLeft))
      return
    }
    this.stop()
    dataHub.iconInfo.retest(this.item.getIconId())
  }

  private stop(): void {
    this.stopTick(this.tick)
    if (this.source.endText) this.label?.setStringById(this.source.endText)
    else {
      this.label?.dispose()
      this.label = null
    }
  }

  override dispose(): void {
    this.endStarted()
  }
}
