import type { Infer } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'
import { setFields } from '#core/record'
import type { OnHookFriendHelpMessage } from './messages'

type HelpingFriend = Infer<typeof OnHookFriendHelpMessage>['friends'][number]

/** A place for a helping friend. After `reset` it keeps the old values until the next `fill`. */
export class FriendHelpInfo extends EventDispatcherBase {
  userId = 0
  serverId = 0
  headId = 0
  sex = 1
  headKuang = 0
  nick = ''
  order?: number

  private isEmpty = true

  fill(friend: HelpingFriend): void {
    setFields(this as FriendHelpInfo, friend)
    this.isEmpty = false
  }

  reset(): void {
    this.isEmpty = true
  }

  isNone(): boolean {
    return this.isEmpty
  }
}
