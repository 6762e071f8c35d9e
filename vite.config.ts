import { defineConfig, type HtmlTagDescriptor, type Plugin } from 'vite'

/** Names the scripts that the game brings itself (`src/boot/screen/pageScripts.ts`), and adds the one that works without the game. */
const pageScripts: Plugin = {
  name: 'page-scripts',
  apply: 'build',
  buildStart() {
    this.emitFile({ type: 'chunk', id: 'src/boot/again.ts', name: 'again' })
  },
  transformIndexHtml: {
    order: 'post',
    handler(_page, { bundle = {} }) {
      const named = (name: string) => Object.values(bundle).find(file => file.type === 'chunk' && file.name === name)?.fileName
      return [
        ...LATER.map(
          ({ name }): HtmlTagDescriptor => ({ tag: 'meta', attrs: { name, content: `./${named(name)}` }, injectTo: 'head' }),
        ),
        { tag: 'script', attrs: { type: 'module', async: true, src: `./${named('again')}` }, injectTo: 'body' },
      ]
    },
  },
}

/**
 * Each stage of the start in one file, with all that it needs beyond the ones before: on a slow line, a hundred small files take
 * longer on their way than to arrive. The last one holds all windows, so that no script comes during play.
 */
const LATER = [
  // The log-in view and what it opens, shows and lets hear.
  {
    name: 'gameStart',
    test: /boot[\\/](start[\\/]gameStart|login[\\/]\w+Panel)\.ts$|(dialogTip|playerRuler)Panel\.ts$|[\\/](howler|drop-shadow)[\\/]/,
  },
  { name: 'game', test: /boot[\\/](hubs[\\/]addFeatures|screen[\\/](gameScreen|rehearse))\.ts$/ },
  { name: 'world', test: /engine[\\/]3d[\\/]view[\\/](worldRenderer|hierarchyFile)\.ts$/ },
  { name: 'windows', test: /src[\\/](features|ui|engine[\\/]browser)[\\/](?!.*\.(samples|dev)\.ts$)/ },
]

export default defineConfig({
  // The resource pack is served beside the client, not built into it.
  publicDir: false,
  // The page may lie in any folder of a site.
  base: './',
  plugins: [pageScripts],
  build: {
    // Safari 16.0 reads no static blocks of classes.
    target: ['es2022', 'safari16'],
    chunkSizeWarningLimit: 1000,
    // Each script needs only those before it.
    modulePreload: false,
    // The licences of all packages that the client contains.
    license: { fileName: 'NOTICE.txt' },
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], test: /^(?!.*again\.ts$)/, priority: LATER.length },
            ...LATER.map((script, index) => ({ ...script, priority: LATER.length - index - 1 })),
          ],
        },
      },
    },
  },
})
