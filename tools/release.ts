import { build } from 'vite'
import { buildPack } from './pack'
import { addPack, packFiles } from './releaseFolder'

// npm run build: everything that a web server has to send, in one folder.

const FOLDER = 'release'

if (!(await buildPack())) process.exit(1)
await build({ logLevel: 'warn', build: { outDir: FOLDER, emptyOutDir: true } })
addPack(FOLDER, '.')
console.log('Packing the files …')
await packFiles(FOLDER)
console.log(`The release is in ${FOLDER}/`)
