/*
 * Builds the tip from the shared elf card alone, without extra nodes.
 */
import { elfCards, elfPresentation, view } from '#view'

export default view('elfTipsPanel', elfPresentation(300), { pictures: elfCards })
