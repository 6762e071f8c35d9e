import { createServer } from 'node:http'
import { join, resolve } from 'node:path'
import type { Browser, Page } from '@playwright/test'
import { build, type Plugin } from 'vite'
import { files } from '#server/web/files'
import { open } from '#server/web/webServer'

export interface SampleName {
  id: string
  folder: string
}

interface Checked {
  faults: string[]
  drawCalls: number
  /** A data URL. */
  picture?: string
}

/** Size of the stage in design pixels. */
export interface Size {
  /** By default 720; more for a tablet. */
  width?: number
  height: number
}

/** Functions of panels.page.ts. */
export interface PanelsPage {
  samples: SampleName[]
  check(id: string, size: Size): Promise<Checked>
  strips: string[]
  /** The frames of a strip, as data URLs. */
  film(name: string, height: number): Promise<string[]>
  /** Prepares the crowded fight that `frames` runs and draws, or only draws. */
  startFight(): Promise<void>
  frames(count: number, isRunning: boolean): { ms: number; calls: number }
  /** Passes all maps once and counts what is in memory afterwards. `buffers` are those of geometries. */
  passGates(): Promise<Record<'gates' | 'textures' | 'buffers' | 'nodes' | 'listeners', number>>
}

declare const panelsPage: PanelsPage

const home = resolve(import.meta.dirname, '../..')
/** Each sample leaves some memory behind, so the page is reloaded after this many samples. */
const SAMPLES_A_PAGE = 40

/** The stand-in server runs in the page. These modules of it need Node and are never called there. */
const nodeOnly: Plugin = {
  name: 'node-only',
  enforce: 'pre',
  resolveId: id => (id === 'node:crypto' || id.endsWith('/messageNames') ? '\0node-only' : null),
  load: id =>
    id === '\0node-only'
      ? `const no = () => { throw new Error('not available in a sample; hand.push sends a message') }
         export { no as createHmac, no as timingSafeEqual, no as randomBytes, no as allMessages, no as messageByName }`
      : null,
}

/** One file, not minified, since this builds fastest and errors show the real class names. */
export async function buildPanelsScript(script = 'panels.page.ts'): Promise<string> {
  const { output } = (await build({
    root: home,
    configFile: false,
    logLevel: 'error',
    mode: 'test',
    plugins: [nodeOnly],
    build: {
      write: false,
      minify: false,
      target: 'esnext',
      modulePreload: false,
      reportCompressedSize: false,
      rolldownOptions: { input: join(home, 'tools/panels', script), output: { codeSplitting: false } },
    },
  })) as Extract<Awaited<ReturnType<typeof build>>, { output: unknown }>
  return output[0].code
}

interface RunOptions extends Size {
  script: string
  /** The folder that holds `resources`. */
  pack: string
  pictures: boolean
  /** Physical pixels per design pixel; less than 1 if no pictures are taken. */
  ratio?: number
}

/** Serves the pack, and a page that runs the first script, on a free port. */
export function servePage(scripts: Record<string, string>, pack: string) {
  const send = files(resolve(home, pack))
  const [first] = Object.keys(scripts)
  const page = `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,"><script type="module" src="/${first}"></script>`
  const server = createServer((request, response) => {
    const script = scripts[request.url!.slice(1)]
    if (request.url!.startsWith('/resources/')) void send(request, response, () => response.writeHead(404).end())
    else if (script) response.writeHead(200, { 'Content-Type': 'text/javascript' }).end(script)
    else response.writeHead(200, { 'Content-Type': 'text/html' }).end(page)
  })
  return open(server, '127.0.0.1', 0)
}

/** Checks samples in a page, one after the other. */
export async function openPanels(
  browser: Browser,
  { script, pack, width, height, pictures, ratio = pictures ? 1 : 0.25 }: RunOptions,
) {
  const web = await servePage({ 'panels.js': script }, pack)

  async function newPage(): Promise<Page> {
    const viewport = { width: width ?? 720, height }
    const page = await browser.newPage({ viewport, deviceScaleFactor: ratio })
    const errors: string[] = []
    page.on('pageerror', error => errors.push(error.stack ?? error.message))
    await page.goto(`http://127.0.0.1:${web.port}/${pictures ? '?pictures' : ''}`, { timeout: 0 })
    if (!(await page.evaluate(() => 'panelsPage' in globalThis)))
      throw new Error(`the samples did not load: ${errors.join('\n')}`)
    return page
  }

  let page = await newPage().catch(async error => {
    await web.close()
    throw error
  })
  let checked = 0
  return {
    get page() {
      return page
    },
    samples: await page.evaluate(() => panelsPage.samples),
    async check(id: string): Promise<Checked> {
      if (++checked % SAMPLES_A_PAGE === 0) {
        await page.close()
        page = await newPage()
      }
      return page.evaluate(([id, size]) => panelsPage.check(id, size), [id, { width, height }] as const)
    },
    strips: await page.evaluate(() => panelsPage.strips),
    film: (name: string) => page.evaluate(([name, height]) => panelsPage.film(name, height), [name, height] as const),
    async close(): Promise<void> {
      await page.close()
      await web.close()
    },
  }
}
