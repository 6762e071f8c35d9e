import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from '@playwright/test'
import { build } from 'vite'
import { logIn } from '../e2e/game'
import { Servers } from '../e2e/servers'
import { launchBrowser } from './page'

interface GameOptions {
  width?: number
  height?: number
  account?: string
  /** False keeps the names of functions, for profiles. */
  minify?: boolean
  /** Runs in the page before the client starts. */
  before?: () => void
  /** Brings the page to the wanted screen; by default it only logs in. */
  enter?: (page: Page) => Promise<void>
}

/** The test build with its own stand-in servers, logged in. `page.evaluate` can use the hubs as `game`. */
export async function openGame({ width = 720, height = 1280, account, minify, before, enter }: GameOptions = {}) {
  const client = mkdtempSync(join(tmpdir(), 'client-'))
  const servers = new Servers(['--client', client])
  const browser = await launchBrowser()
  const close = async () => {
    await browser.close()
    await servers.stop()
    rmSync(client, { recursive: true })
  }
  try {
    await Promise.all([
      servers.start(),
      build({ mode: 'test', logLevel: 'error', build: { outDir: client, emptyOutDir: true, minify } }),
    ])
    const context = await browser.newContext({ baseURL: servers.url, viewport: { width, height } })
    // tsx adds calls of this function to the functions that are passed to the page.
    await context.addInitScript('globalThis.__name = one => one')
    const page: Page = await context.newPage()
    page.on('pageerror', error => console.error(error.stack))
    page.on('console', message => {
      const text = message.text()
      if (message.type() === 'error' || message.type() === 'warning' || text.includes('捕获到异常')) console.error(text)
    })
    if (before) await page.addInitScript(before)
    await (enter?.(page) ?? logIn(page, account))
    return { page, close }
  } catch (error) {
    await close()
    throw error
  }
}
