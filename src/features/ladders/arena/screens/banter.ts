import { oneOf } from '#core/math/random'
import { platform } from '#core/platform'
import { configHub } from '#hubs'
import { Owner } from '#ui/kit/owner'
import type { TUINode } from '#ui/kit/tuiNode'

type View = typeof import('./arenaMainPanel.view').default

const [FIRST_MS, SECOND_MS, END_MS, FADE_MS] = [1000, 2000, 11_000, 1000]
const SPEAKERS = [1, 2] as const

/** Two fighters talk: one speaks, the other answers, and both bubbles fade. */
export class Banter extends Owner {
  private firstSpeaker = 1
  private startTime = 0

  constructor(private readonly ui: TUINode<View>['ui']) {
    super()
  }

  start(): void {
    const row = oneOf(platform.random, configHub.conditionTemplateList.getArenaChatArray())
    this.stopTick(this.tick)
    for (const speaker of SPEAKERS) this.draw(speaker, 0)
    if (!row) return
    for (const speaker of SPEAKERS) {
      this.ui[`talkLabel${speaker}`].setOverflow('ellipsis')
      this.ui[`talkLabel${speaker}`].setStringById(row[speaker])
    }
    this.firstSpeaker = row[0]
    this.startTime = platform.frame.now
    this.startTick(this.tick)
  }

  private tick(): void {
    const elapsed = platform.frame.now - this.startTime
    const alpha = Math.min(1 - (elapsed - END_MS) / FADE_MS, 1)
    for (const speaker of SPEAKERS)
      this.draw(speaker, elapsed >= (speaker === this.firstSpeaker ? FIRST_MS : SECOND_MS) ? alpha : 0)
    if (alpha <= 0) this.stopTick(this.tick)
  }

  private draw(speaker: 1 | 2, alpha: number): void {
    const bubble = speaker === 1 ? this.ui.bubble1 : this.ui.bubble2
    const label = speaker === 1 ? this.ui.talkLabel1 : this.ui.talkLabel2
    bubble.setAlpha(alpha)
    label.setAlpha(alpha)
    bubble.setVisible(alpha > 0)
    label.setVisible(alpha > 0)
  }

  dispose(): void {
    this.endStarted()
  }
}
