import loadingView, { logo } from '#boot/start/loadingView.view'
import { departure } from '../loose/departure'
import type { Maker } from '../pack/step'
import { writeLoose } from '../paint/sheet'
import { compile } from '../view/view'

const FOLDER = 'resources/ui/loadingView'
/** The two that run with the loading bar; their pictures lie in the view's sheet. */
const RUNNERS = { 1010: 'loadingView_cat', 1011: 'loadingView_chest' }

export default (async (_, out) => {
  await writeLoose(out, `${FOLDER}/logo.png`, logo)
  // The mini-game host carries a copy with the code, which it can show before anything is loaded.
  for (const folder of [FOLDER, 'resources']) await writeLoose(out, `${folder}/loadingBg.jpg`, departure)
  const { prefabs } = compile(loadingView)
  for (const [id, name] of Object.entries(RUNNERS)) out.write(`resources/res/spine/${id}/${id}.lh`, prefabs[name])
}) satisfies Maker
