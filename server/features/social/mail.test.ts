import { expect, test } from 'vitest'
import { ItemId } from '#config/items/itemId.table'
import { DAY_MS, DAY_SEC, MINUTE_MS } from '#core/time/durations'
import { EmailsMessage, EmailTakenMessage, EmailTakeRequest } from '#features/social/mail/messages'
import { TestClient, testWorld } from '../../testing'

test('a player who comes back after weeks has a day to take his goods, once; others lose a mail after 30 days', async () => {
  const { game } = await testWorld()
  const wait = (time: number) => game.setTime(game.clock.now + time)
  const visit = (account: string) => new TestClient(game).logIn(account)
  const letter = { item: ItemId.WISH_BOX_CARD }
  const sent = game.clock.seconds
  const [online, guest, idler] = ['online', 'guest', 'idler'].map(account => {
    const client = visit(account)
    for (let i = 0; i < 2; i++) game.command(game.find(account)!, 'mail', letter)
    return client
  })
  for (const { link } of [guest, idler]) link.close()
  const take = (client: TestClient, id: number) => client.ask(EmailTakeRequest, { id }).heard(EmailTakenMessage).length
  const left = (client: TestClient) =>
    client
      .heard(EmailsMessage)
      .flatMap(({ mails }) => mails.filter(mail => mail.sendTime === sent).map(mail => mail.overdueTime - sent))

  wait(29 * DAY_MS)
  expect(take(online, 1)).toBe(1)
  wait(DAY_MS)
  expect(take(online, 2)).toBe(0)

  wait(10 * DAY_MS)
  const back = visit('guest')
  expect(left(back)).toEqual(Array(2).fill(41 * DAY_SEC))
  wait(DAY_MS - MINUTE_MS)
  expect(take(back, 1)).toBe(1)
  wait(MINUTE_MS)
  expect(take(back, 2)).toBe(0)

  // One visit begins the last day, also if the next one comes much later.
  visit('idler').link.close()
  wait(2 * DAY_MS)
  expect(left(visit('idler'))).toEqual([])
})
