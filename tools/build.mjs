import { node, prepare, run } from './setup.mjs'

// npm run build: makes sure that release.ts can run, and runs it.

await prepare()
process.exitCode = await run(...node('tools/release.ts'))
