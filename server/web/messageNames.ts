import { readdirSync } from 'node:fs'
import { join } from 'node:path'
import { pathToFileURL } from 'node:url'
import type { Message } from '#core/binary/layout'

const home = join(import.meta.dirname, '../../src')

/** All declared messages by the names of their exports. */
export async function allMessages(): Promise<Map<string, Message<unknown>>> {
  const files = readdirSync(home, { recursive: true, encoding: 'utf8' }).filter(file => /(^|[/\\])messages\.ts$/.test(file))
  const byName = new Map<string, Message<unknown>>()
  for (const file of files) {
    const module: Record<string, unknown> = await import(pathToFileURL(join(home, file)).href)
    for (const [name, value] of Object.entries(module)) {
      if (/(Message|Request)$/.test(name)) byName.set(name, value as Message<unknown>)
      else if (Object.hasOwn(Object(value), 'id')) throw new Error(`the message ${name} must end in Message or Request`)
    }
  }
  return byName
}

let messages: Promise<Map<string, Message<unknown>>> | undefined

export async function messageByName(name: string): Promise<Message<unknown>> {
  messages ??= allMessages()
  const message = (await messages).get(name)
  if (!message) throw new Error(`no message "${name}"`)
  return message
}
