import type { Infer } from '#core/binary/layout'
import { dataHub } from '#hubs'
import { MessageSender } from '#net/messageSender'
import { FetterSystemMessage, FetterSystemOneKeyRequest, FetterSystemRequest } from './messages'

export class FetterSystemMessageSender extends MessageSender {
  constructor() {
    super()
    this.receive(FetterSystemMessage, this.receiveInfo)
  }

  sendUpgrade(id: number): void {
    this.send(FetterSystemRequest, { id })
  }

  sendOneKey(): void {
    this.send(FetterSystemOneKeyRequest)
  }

  private receiveInfo({ oneKey, bonds }: Infer<typeof FetterSystemMessage>): void {
    const { fetterSystemInfo } = dataHub
    if (oneKey === 1) fetterSystemInfo.offerForReveal(new Map(bonds.map(({ id, level }) => [id, level])))
    else for (const { id, level } of bonds) fetterSystemInfo.setInfo(id, level)
  }
}
