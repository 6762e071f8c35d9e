import { expect, test } from 'vitest'
import { EventType as E } from '#config/eventType.table'
import { expectBytes } from '#testing/wireBytes'
import { EmailInfo } from './emailInfo'
import { type EmailRecord, EmailsMessage, EmailTakenMessage } from './messages'

const mail = (id: number, state = 0, sendTime = 0): EmailRecord => ({
  id,
  type: 0,
  title: 'a',
  content: 'bc',
  sendTime,
  state,
  overdueTime: 9,
  items: [],
})

test('mails and lists of ids have the expected bytes', () => {
  const items = [{ id: 4, tempId: 258, count: 5, level: 6, exp: 7, propertyStr: 'x' }]
  expectBytes(
    EmailsMessage,
    { mails: [{ ...mail(2, 1, 8), items }] },
    `01 0200000000000000 00 0100 61 0200 6263 08000000 01 09000000
     01 0400000000000000 02010000 05000000 0600 0700 0100 78`,
  )
  expectBytes(EmailTakenMessage, { ids: [3] }, '0100 0300000000000000')
})

test('a mail without attachments has nothing to take, and can be deleted once it is read', () => {
  const info = new EmailInfo()
  const answers = () => [info.getCanReceiveAward(), info.getCanDeleteEmail(), info.getRedState()]
  info.emailInfoUpdate([mail(1)])
  expect(answers()).toEqual([false, false, true])
  info.readEmailUpdate(1)
  expect(answers()).toEqual([false, true, false])
})

test('a mail that comes again moves to the end; unknown ids change nothing, and empty lists fire nothing', () => {
  const info = new EmailInfo()
  const fired: string[] = []
  for (const name of [E.Email_Read_Update, E.Email_GetAward_Update, E.Email_Delete_Update])
    info.on(name, fired, () => fired.push(name))
  info.emailInfoUpdate([mail(1), mail(2), mail(1, 1)])
  info.getEmailAwardUpdate([])
  info.deleteEmailUpdate([])
  info.readEmailUpdate(7)
  expect(fired).toEqual([E.Email_Read_Update])
  info.getEmailAwardUpdate([7])
  info.deleteEmailUpdate([7])
  expect(info.getAllEamilInfo().map(({ id, isRead }) => [id, isRead])).toEqual([
    [2, false],
    [1, true],
  ])
})
