import type { Hand } from '#boot/dev/hand'
import { dataHub, managerHub } from '#hubs'
import { NewPlayer } from './newPlayer'

/** The id of the step that the newbie guide shows. */
export const stepId = () => managerHub.newlyGuideManager.getGuideTemp()?.id

/** The player wins a gate whose lesson is still to come. */
export async function winGate(hand: Hand, gate: number): Promise<void> {
  await hand.command('guide', { passed: true })
  await hand.command('gate', { gate: gate - 1 })
  await hand.command('guide', { passed: false })
  managerHub.commonMessageSender.sendGatePass()
  await hand.until(() => dataHub.selfPlayerInfo.currentGateId === gate)
}

export async function followUntil(hand: Hand, isThere: () => boolean): Promise<void> {
  const player = new NewPlayer(hand)
  for (let taps = 0; taps < 40 && !isThere(); taps++) await player.followGuide()
  if (!isThere()) throw new Error(`the guide does not lead there, but to step ${stepId()}`)
}
