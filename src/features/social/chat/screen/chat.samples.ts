import type { Hand } from '#boot/dev/hand'
import type { Sample } from '#boot/dev/sample'

async function speak(hand: Hand): Promise<void> {
  await hand.type('inputLayer/inputLabel', '新人报到，请大家多多关照！有没有一起打首领的？ #7')
  await hand.tap('inputLayer/sendBtn')
}

async function readOlder(hand: Hand): Promise<void> {
  await hand.run(1000)
  for (let i = 0; i < 6; i++) await hand.drag('itemList', { dy: 600 })
}

export default [
  { panel: 'chatWorldPanel', act: speak },
  { panel: 'chatWorldPanel', name: 'history', act: readOlder },
  { panel: 'chatWorldPanel', name: 'faces', act: hand => hand.tap('inputLayer/xiaobiaoqinganniu') },
  { panel: 'chatGuildPanel', prepare: hand => hand.command('club', { place: 1, duty: 4 }) },
  { panel: 'chatGuildPanel', name: 'noClub', account: 'new', prepare: hand => hand.command('gate', { gate: 12 }) },
] satisfies Sample[]
