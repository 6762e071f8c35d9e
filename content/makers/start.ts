import sharp from 'sharp'
import loadingView, { logo } from '#boot/start/loadingView.view'
import { departure } from '../loose/departure'
import type { Maker, Output } from '../pack/step'
import { raster } from '../paint/raster'
import { writeLoose } from '../paint/sheet'
import { compile } from '../view/view'

const FOLDER = 'resources/ui/loadingView'
/** The two that run with the loading bar; their pictures lie in the view's sheet. */
const RUNNERS = { 1010: 'loadingView_cat', 1011: 'loadingView_chest' }

/** Players wait for this one on an empty screen: two thirds of the usual size, and no eye sees it. */
async function firstPicture(out: Output): Promise<Buffer> {
  const { w, h, data } = await raster('loadingBg', { scale: 1, ...departure }, out)
  return sharp(data, { raw: { width: w, height: h, channels: 4 } })
    .webp({ quality: 82, effort: 6 })
    .toBuffer()
}

export default (async (_, out) => {
  await writeLoose(out, `${FOLDER}/logo.png`, logo)
  // The mini-game host carries a copy with the code, which it can show before anything is loaded.
  const background = await firstPicture(out)
  for (const folder of [FOLDER, 'resources']) out.write(`${folder}/loadingBg.jpg`, background)
  const { prefabs } = compile(loadingView)
  for (const [id, name] of Object.entries(RUNNERS)) out.write(`resources/res/spine/${id}/${id}.lh`, prefabs[name])
}) satisfies Maker
