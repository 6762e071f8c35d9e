import { expect, test } from 'vitest'
import { type PanelName, pathOf, shownNodes, shownPanels, textOf } from '#boot/dev/nodePaths'
import { Label } from '#engine'
import { dataHub } from '#hubs'
import { clubOf, clubsOf, note } from '#server/features/social/clubs'
import { neighboursOf } from '#server/features/social/neighbours'
import { screenClient } from '#testing/screenClient'
import { ChannelType } from './chat/channelType'
import { ChatLinesMessage } from './chat/messages'

const START = '{0}<a'
const TAGS = `${START} href='join'>1|2|3|4</a><font color=#ff0000><br><img src='https://example.org/a.png'></img>`
const HOSTILE = `${TAGS}<img src='resources/ui/outPic/hall.jpg'></img>&lt;`.padEnd(500, 'W')

/** Screens that show other players, with the taps that lead to them. */
const PLACES: readonly (readonly [panel: PanelName, ...taps: string[]])[] = [
  ['chatWorldPanel'],
  ['chatGuildPanel'],
  ['friendTabView'],
  ['friendTabView', 'itemList/#0/headItem/#0'],
  ['friendTuijianView'],
  ['friendRequestTabView'],
  ['catHousePanel', 'layer/qingLiBtn'],
  ['catHousePanel', 'layer/yaoqingtubiao'],
  ['catHouseInvitePanel'],
  ['robCatFoodTabView'],
  ['robCatFoodTabView', 'infoLayer/itemListView/#1/robBtn'],
  ['gateRankPanel'],
  ['gemRankAwardPanel'],
  ['clubRankPanel'],
  ['clubListPanel'],
  ['clubMainPanel'],
  ['clubLogPanel'],
  ['clubInfoPanel'],
  ['clubInfoPanel', 'guanli'],
  ['clubInfoPanel', 'btnList/~公会成员', 'list/#2/diandiandian', 'group/btn4'],
  ['clubInfoPanel', 'btnList/~公会成员'],
  ['clubInfoPanel', 'btnList/~申请'],
  ['arenaMainPanel'],
  ['arenaRankPanel'],
  ['valorBattleMainPanel'],
  ['valorBattleMainPanel', 'kingBtn'],
  ['valorBattleRankPanel'],
  ['valorLogPanel'],
  ['islandwarMainPanel', 'downLayer/btn'],
  ['chosenEmperorPanel', 'maxAwardBtn'],
  ['sailCopyRankPanel'],
  ['farmListPanel'],
  ['farmListPanel', 'listView/#0/goBtn'],
  ['farmRankTabView'],
  ['ShiKongMiJingPanel', 'shoutongjianglianniu'],
  ['ShiKongMiJingPanel', 'paihanganniu'],
]

/** What is wrong with the hostile texts in the frontmost panel. A text whose markup was obeyed no longer contains `START`. */
function faults(place: string): string[] {
  const root = shownPanels()[0].component!
  const labels = shownNodes(root).filter(
    node => node instanceof Label && node.text.includes('href') && !node.text.includes('申请加入'),
  )
  if (labels.length === 0) return [`${place}: shows no hostile text`]
  return (labels as Label[]).flatMap(label => {
    const { lines, pictures } = label.layout
    const isPlain =
      textOf(label).includes(START) && pictures.length === 0 && !lines.some(line => line.pieces.some(({ link }) => link))
    const bubble = label.name === 'chatLabel' ? label.parent!.childByName('chatBg')! : label
    const fits = label.textWidth <= bubble.width + 1 && label.textHeight <= bubble.height + 8
    return isPlain && fits ? [] : [`${place}: ${pathOf(label, root)} ${isPlain ? 'stands out' : 'is not plain'}`]
  })
}

test('names and lines made of markup are plain characters inside their frames', async () => {
  const client = await screenClient()
  const { player } = client
  const neighbours = neighboursOf(player)
  const servers = client.game.realm.areas.flatMap(area => area.servers)
  for (const neighbour of servers.flatMap(({ id }) => neighboursOf(player, id))) Object.assign(neighbour, { nick: HOSTILE })
  const hear = async (channel: number, type: number) => {
    const [known] = dataHub.chatInfo.getMessagelist(channel)!
    const sendTime = dataHub.systemDateInfo.getSystemTime()
    await client.push(ChatLinesMessage, {
      channel,
      lines: [{ ...known, type, name: HOSTILE, messageContent: HOSTILE, sendTime }],
    })
  }
  for (const club of clubsOf(player)) Object.assign(club, { name: HOSTILE, notice: HOSTILE })
  await client.command('club', { duty: 1 })
  note(player, clubOf(player)!, neighbours[0].id, '加入了公会')
  await client.command('farm')
  await client.command('act', { name: 'clubApplicant' })
  await client.command('act', { name: 'clubChat' })
  await client.command('act', { name: 'catInvitation' })
  await client.command('catHouse')
  await client.command('act', { name: 'valorAttack' })
  await client.command('emperor', { left: 0 })
  await client.closeAll()
  await hear(ChannelType.World, ChannelType.Common_msg)
  const found = faults('main screen')
  for (const [panel, ...taps] of PLACES) {
    await client.closeAll()
    await client.open(panel)
    for (const tap of taps) await client.tap(tap)
    const channel = dataHub.chatInfo.curChannelType
    if (channel) for (const type of [ChannelType.Common_msg, ChannelType.Notice_Msg]) await hear(channel, type)
    await client.run(1000)
    found.push(...faults(client.panels[0]))
  }
  expect(found).toEqual([])
})
