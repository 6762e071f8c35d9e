import { type Infer, moment, record, string } from '#core/binary/layout'
import { EventDispatcherBase } from '#core/eventDispatcherBase'

/** Seconds of server time, and the rich text of the line. */
export const clubLogLine = record({ time: moment, content: string })

/** One line of the club's log. */
export class ClubLogInfo extends EventDispatcherBase {
  time = 0
  content = ''

  setData({ time, content }: Infer<typeof clubLogLine>): void {
    this.time = time
    this.content = content
  }

  dispose(): void {
    this.time = 0
    this.content = ''
  }
}
