import { beforeEach, expect, test } from 'vitest'
import { EventType } from '#config/eventType.table'
import { createNodeServices, type NodeServices } from '#engine/node/index'
import { ClubInfo } from '#features/social/club/clubInfo'
import { publishHubs } from '#hubs'
import { usePlatform } from '../platform'
import { TickManager } from '../time/tickManager'
import { FilterManager } from './filterManager'
import { FilterTemplateList } from './filterTemplateList'

let services: NodeServices
let filter: FilterManager
let done: unknown[][]

beforeEach(() => {
  done = []
  services = createNodeServices()
  usePlatform(services)
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      done.push([name, ...args])
  const filterTemplateList = new FilterTemplateList()
  filterTemplateList.setData([{ key: 2, values: ['', 'b.d'] }])
  const clubInfo = new ClubInfo()
  clubInfo.on(EventType.Club_RenameEditor, {}, note('founded'))
  clubInfo.on(EventType.Club_EditorNotice, {}, note('notice'))
  publishHubs({
    configHub: { filterTemplateList } as never,
    dataHub: {
      battleSpeed: [1, 1, 1],
      systemDateInfo: { getSystemTime: () => services.frame.now },
      chatInfo: { setSelfMsg: note('self') },
      clubInfo,
    } as never,
  })
  publishHubs({
    managerHub: {
      tickManager: new TickManager(),
      sdkApi: { chatReport: note('check') },
      chatMessageSender: { sendChatMsg: note('chat') },
      commonMessageSender: { sendRename: note('rename') },
      clubMessageSender: { sendClubName: note('club') },
      tipsManager: { showFloatDesc: note('tip') },
      uiManager: { closePanel: note('close') },
    } as never,
  })
  filter = new FilterManager()
})

const decide = (checkCode: number, display: number, content: string) => {
  done = []
  filter.chatReprotCallBack({ checkCode: String(checkCode), display, content })
  return done.map(call => call.join(' '))
}

test('a chat line is sent, refused, or shown to its writer alone', () => {
  const refused = () => void done.push(['back'])
  for (let i = 0; i < 4; i++) filter.sendChat(1, 1, 'hello', refused)
  filter.sendChat(2, 1, 'b.d', refused)
  expect(done.map(([, place]) => place)).toEqual([1, 1, 1, 1, 3])
  expect(decide(0, 0, 'hello')).toEqual(['chat 1 1 hello'])
  expect(decide(1, 1, 'hello')).toEqual(['self 1 1 hello'])
  expect(decide(1, 0, 'hello')).toEqual(['tip 10000770', 'back'])
  expect(decide(0, 0, 'b.d')).toEqual(['tip 10000770', 'back'])
  expect(decide(0, 0, 'nobody asked')).toEqual([])
  done = []
  filter.sendChat(1, 2, 'notice', refused)
  expect(done).toEqual([['chat', 1, 2, 'notice']])
})

test('no answer within two seconds counts as passed', () => {
  filter.sendSelfNick(2, 'bad')
  services.step(1, 1000)
  filter.sendSelfNick(1, 'b.d')
  done = []
  services.step(1, 1000)
  expect(done).toEqual([['rename', 2, 'bad']])
  services.step(2, 1000)
  expect(done.at(-1)).toEqual(['tip', 10000770])
  expect(decide(0, 0, 'bad')).toEqual([])
})

test('names and notices of clubs go back to where they were written', () => {
  filter.sendClubName(1, 'new')
  filter.sendClubName(2, 'other')
  expect(decide(0, 0, 'new')).toEqual(['founded new', 'close 238'])
  expect(decide(0, 0, 'other')).toEqual(['club other', 'close 238'])
  done = []
  filter.sendClubNotice('news')
  expect(done).toEqual([['check', 14, 'news']])
  expect(decide(0, 0, 'news')).toEqual(['notice news', 'close 239'])
})
