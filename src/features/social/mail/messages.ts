import {
  fromServer,
  type Infer,
  int8,
  int64,
  list,
  moment,
  notice,
  record,
  string,
  toServer,
  uint8,
  uint16,
  uint32,
} from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'

/** For all types except `plain`, title and content are text ids. */
export const EmailType = { plain: 0, textIds: 1 } as const
/** `delete` applies to mails that are read and whose attachments are claimed. */
export const EmailBatch = { take: 1, delete: 2 } as const

const attachment = record({ id: int64, tempId: uint32, count: uint32, level: uint16, exp: uint16, propertyStr: string })
const email = record({
  id: int64,
  type: uint8,
  title: string,
  content: string,
  sendTime: moment,
  state: uint8, // bit 0 read, bit 1 attachments taken
  overdueTime: moment,
  items: list(uint8, attachment),
})

export type EmailAttachment = Infer<typeof attachment>
export type EmailRecord = Infer<typeof email>

const mailId = { id: int64 }
const mailIds = { ids: list(uint16, int64) }

export const EmailsMessage = fromServer(M.Email_Info_Update, { mails: list(uint8, email) })
export const EmailReadRequest = notice(M.Email_Info_Read, mailId)
export const EmailReadMessage = fromServer(M.Email_Info_Read, mailId)
export const EmailTakeRequest = toServer(M.Email_Info_Get, mailId)
export const EmailTakenMessage = fromServer(M.Email_Info_Get, mailIds)
export const EmailDeleteRequest = toServer(M.Email_Info_Delete, mailId)
export const EmailDeletedMessage = fromServer(M.Email_Info_Delete, mailIds)
/** Answered with `EmailTakenMessage` or `EmailDeletedMessage`. */
export const EmailBatchRequest = toServer(M.Email_Info_Batch, { kind: int8 })
