import sharp from 'sharp'
import loadingView, { logo } from '#boot/start/loadingView.view'
import { departure } from '../loose/departure'
import type { Maker, Output } from '../pack/step'
import { raster } from '../paint/raster'
import { writeLoose } from '../paint/sheet'
import { compile } from '../view/view'

const FOLDER = 'resources/ui/loadingView'
/** The two figures that move along the loading bar. Their pictures are in the view's sheet. */
const RUNNERS = { 1010: 'loadingView_cat', 1011: 'loadingView_chest' }

/** The first picture, for which players wait on an empty screen. It is compressed more than the others, without visible loss. */
async function firstPicture(out: Output): Promise<Buffer> {
  const { w, h, data } = await raster('loadingBg', { scale: 1, ...departure }, out)
  return sharp(data, { raw: { width: w, height: h, channels: 4 } })
    .webp({ quality: 82, effort: 6 })
    .toBuffer()
}

export default (async (_, out) => {
  await writeLoose(out, `${FOLDER}/logo.png`, logo)
  // The mini-game host has a copy of this file in its code package, so it can show it before anything is loaded.
  const background = await firstPicture(out)
  for (const folder of [FOLDER, 'resources']) out.write(`${folder}/loadingBg.jpg`, background)
  const { prefabs } = compile(loadingView)
  for (const [id, name] of Object.entries(RUNNERS)) out.write(`resources/res/spine/${id}/${id}.lh`, prefabs[name])
}) satisfies Maker
