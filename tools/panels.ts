import { mkdirSync } from 'node:fs'
import { join } from 'node:path'
import { parseArgs } from 'node:util'
import { openGame } from './game'

// npm run panels -- PANEL[=PARAMETERS]… [--height 1280] [--wait 1500] [--account tolve]
// Logs in to the stand-in server, opens each panel in the running game and writes its picture to shots/. A panel is
// told by id or name, its parameters as JSON: `npm run panels -- bagPanel playerInfoPanel=[0]`.

const { values, positionals } = parseArgs({
  options: {
    /** Design pixels; phones reach 1600. */
    height: { type: 'string', default: '1280' },
    /** Milliseconds until the picture is taken. */
    wait: { type: 'string', default: '1500' },
    account: { type: 'string', default: 'tolve' },
    out: { type: 'string', default: 'shots' },
  },
  allowPositionals: true,
})
if (!positionals.length) {
  console.log('npm run panels -- PANEL… (names or ids of src/config/panelId.table.ts)')
  process.exit(1)
}

const { page, close } = await openGame({ height: Number(values.height), account: values.account })
try {
  mkdirSync(values.out, { recursive: true })
  for (const one of positionals) {
    const [name, params] = one.split(/=(.*)/s)
    const isOpen = await page.evaluate(
      async ([name, params, wait]) => {
        const { panelInfoList } = game.configHub
        const { uiManager } = game.managerHub
        const id = Number(name) || (panelInfoList[name as keyof typeof panelInfoList] as number)
        uiManager.showPanel(id, params ? JSON.parse(params) : undefined)
        await new Promise(resolve => setTimeout(resolve, Number(wait)))
        return !uiManager.isNormalPanel(id) || uiManager.hasShowPanel(id) || !!uiManager.getHost(id)
      },
      [name, params, values.wait],
    )
    const path = join(values.out, `${name}.png`)
    await page.screenshot({ path })
    console.log(isOpen ? path : `${path}: the panel did not open`)
    await page.evaluate(() => game.managerHub.uiManager.closeAllPanel())
  }
} finally {
  await close()
}
