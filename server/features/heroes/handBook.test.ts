import { expect, test } from 'vitest'
import { dataHub, managerHub } from '#hubs'
import { playingClient } from '#testing/testClient'

const { after, lines } = await playingClient()

test('the handbook pays for what one has had', async () => {
  const { handBookInfo: book } = dataHub
  const { handBookMessageSender: sender } = managerHub
  expect(book.getRedState()).toBe(true)
  await after(() => sender.sendGetAll(1))
  expect(book.bookScoreList.get(1)).toBeGreaterThan(100)
  const aim = book.getCurrentIndexByType(1)
  await after(() => sender.sendGetAward(1))
  expect(book.getCurrentIndexByType(1)).toBe(aim + 1)
  await after(() => sender.sendGetAward(1, true))
  expect(book.getRedState()).toBe(false)
  expect(lines).toEqual([])
})
