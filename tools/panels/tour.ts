import type { Page } from '@playwright/test'
import { launchBrowser } from '../page'
import type { Tour } from './panelTour'
import { buildPanelsScript, servePage } from './run'

/** Functions of tour.page.ts. */
export interface TourPage {
  /** Enters the game. Returns the bytes of textures on the main screen and the milliseconds of its median frame. */
  startTour(): Promise<{ textures: number; frame: number }>
  /** Opens and closes the panels, by default all; with `again`, twice. */
  tour(names?: readonly string[], again?: boolean): Promise<Tour>
  /** Logs in again and stays on the main screen as long as a tour does at its end. */
  comeHome(): Promise<void>
  textureBytes(): number
}

/** Opens a page with the client alone; its server runs in a worker. Nothing is really drawn. */
export async function inTour<T>(ratio: number, use: (page: Page) => Promise<T>): Promise<T> {
  const [client, server] = await Promise.all([buildPanelsScript('tour.page.ts'), buildPanelsScript('tourServer.ts')])
  const browser = await launchBrowser()
  try {
    const web = await servePage({ 'tour.js': client, 'tourServer.js': server }, '.')
    try {
      const page = await browser.newPage({ viewport: { width: 720, height: 1280 }, deviceScaleFactor: ratio })
      page.on('pageerror', error => console.error(error.stack ?? error.message))
      await page.goto(`http://127.0.0.1:${web.port}/`, { timeout: 0 })
      return await use(page)
    } finally {
      await web.close()
    }
  } finally {
    await browser.close()
  }
}
