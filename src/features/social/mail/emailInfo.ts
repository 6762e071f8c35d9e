import { EventType } from '#config/eventType.table'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { EmailItemInfo, READ, TAKEN } from './emailItemInfo'
import type { EmailRecord } from './messages'

/** The mailbox. The server owns every mail and decides when it expires. */
export class EmailInfo extends EventDispatcherBase {
  /** In the order of arrival. The mailbox screen sorts this list in place. */
  readonly emailItemInfoList: EmailItemInfo[] = []
  readonly emailObject = new Map<number, EmailItemInfo>()

  emailInfoUpdate(records: readonly EmailRecord[]): void {
    for (const record of records) {
      const mail = new EmailItemInfo()
      mail.setData(record)
      this.drop(mail.id)
      this.emailItemInfoList.push(mail)
      this.emailObject.set(mail.id, mail)
    }
    this.event(EventType.Email_Info_Update)
  }

  readEmailUpdate(id: number): void {
    const mail = this.getEmailInfoById(id)
    if (mail) mail.state[READ] = 1
    this.event(EventType.Email_Read_Update)
  }

  getEmailAwardUpdate(ids: readonly number[]): void {
    for (const id of ids) {
      const mail = this.getEmailInfoById(id)
      if (mail) mail.state[READ] = mail.state[TAKEN] = 1
    }
    if (ids.length > 0) this.event(EventType.Email_GetAward_Update)
  }

  deleteEmailUpdate(ids: readonly number[]): void {
    for (const id of ids) this.deleteEmailById(id)
    if (ids.length > 0) this.event(EventType.Email_Delete_Update)
  }

  deleteEmailById(id: number): void {
    this.drop(id)?.dispose()
  }

  /** Returns the list itself, not a copy. */
  getAllEamilInfo(): EmailItemInfo[] {
    return this.emailItemInfoList
  }

  getEmailInfoById(id: number): EmailItemInfo | null {
    return this.emailObject.get(id) ?? null
  }

  getCanReceiveAward(): boolean {
    return this.emailItemInfoList.some(mail => !mail.isTaken)
  }

  getCanDeleteEmail(): boolean {
    return this.emailItemInfoList.some(mail => mail.isRead && mail.isTaken)
  }

  getRedState(): boolean {
    return this.emailItemInfoList.some(mail => !mail.isRead || !mail.isTaken)
  }

  /** Unread mails first, then those with unclaimed attachments, then the newest. */
  sortAllEmailItem(a: EmailItemInfo, b: EmailItemInfo): number {
    return a.state[READ] - b.state[READ] || a.state[TAKEN] - b.state[TAKEN] || b.sendTime - a.sendTime
  }

  clear(): void {
    this.emailItemInfoList.length = 0
    this.emailObject.clear()
  }

  private drop(id: number): EmailItemInfo | null {
    const mail = this.getEmailInfoById(id)
    if (mail) this.emailItemInfoList.splice(this.emailItemInfoList.indexOf(mail), 1)
    this.emailObject.delete(id)
    return mail
  }
}
