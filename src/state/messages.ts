import { bool, fromServer, int8, int32, list } from '#core/binary/layout'
import { MessageType as M } from '#net/messageType.table'
import { ownHero } from './heroLayout'

/** New or changed heroes; `isNew` marks the answer to a one-key star-up, and no other. */
export const HeroInfoMessage = fromServer(M.Hero_Info, {
  heroes: list(int8, { templateId: int32, ...ownHero }),
  isNew: bool,
})
