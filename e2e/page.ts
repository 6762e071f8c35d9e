import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { test as base, expect } from '@playwright/test'
import { Servers } from './servers'

/** A fixture: servers whose players begin anew. */
// biome-ignore lint/correctness/noEmptyPattern: this form is asked for
export async function ownServers({}: object, use: (servers: Servers) => Promise<void>): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), 'players-'))
  const save = join(folder, 'players.db')
  const servers = new Servers(['--pack', '.cache/test', '--client', '.cache/test/client', '--save', save])
  await servers.start()
  await use(servers)
  await servers.stop()
  rmSync(folder, { recursive: true })
}

export const serverTest = base.extend<object, { servers: Servers }>({ servers: [ownServers, { scope: 'worker' }] })

/** A page whose every complaint fails the test: errors, files that are not there, scripts that come during play. */
export const test = serverTest.extend<{ complaints: string[] }>({
  baseURL: ({ servers }, use) => use(servers.url),
  complaints: [
    async ({ page }, use) => {
      const complaints: string[] = []
      page.on('pageerror', error => complaints.push(error.stack ?? error.message))
      page.on('console', message => {
        if (message.type() === 'error') complaints.push(message.text())
      })
      page.on('response', response => {
        if (response.status() >= 400) complaints.push(`${response.status()} ${response.url()}`)
      })
      // No script may load during play: without a line it would not come, and WebKit never asks again for one that failed.
      let plays = false
      page.on('websocket', () => {
        plays = true
      })
      page.on('framenavigated', () => {
        plays = false
      })
      page.on('request', request => {
        if (plays && /\/assets\/(?!devPages|nodePaths)[^/]+\.js$/.test(request.url()))
          complaints.push(`asked for during play: ${request.url()}`)
      })
      await use(complaints)
      expect(complaints).toEqual([])
    },
    { auto: true },
  ],
})

export { expect }
