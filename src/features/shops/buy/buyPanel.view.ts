/*
 * The common purchase dialog at a height of 548, without additions.
 */
import { buyDialog, view } from '#view'

export default view('buyPanel',
  buyDialog(548))
