import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'
import { dataHub } from '#hubs'

const params = () => [dataHub.chosenEmperorInfoList.getOpenDraw()] as const

async function fillStages(hand: Hand): Promise<void> {
  for (let i = 0; i < 4; i++) await hand.command('emperor', { left: 0 })
}

export default [
  { panel: 'chosenEmperorPanel' },
  { panel: 'chosenEmperorAwardPanel', prepare: fillStages, params },
  { panel: 'chosenEmperorAwardPanel', name: 'empty', params },
] satisfies Sample[]
