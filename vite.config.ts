import { defineConfig } from 'vite'

export default defineConfig({
  // The resource pack is served beside the client, not built into it.
  publicDir: false,
  // The page may lie in any folder of a site.
  base: './',
  build: {
    // Safari 16.0 reads no static blocks of classes.
    target: ['es2022', 'safari16'],
    chunkSizeWarningLimit: 1000,
    rolldownOptions: {
      output: {
        codeSplitting: {
          // Each stage of the start in one file, with all that it needs beyond the one before: on a slow line, a hundred
          // small files take longer on their way than to arrive.
          groups: [
            { name: 'start', tags: ['$initial'], priority: 4 },
            { name: 'gameStart', test: /boot[\\/]start[\\/]gameStart\.ts$/, priority: 3 },
            { name: 'startLoginPanel', test: /boot[\\/]login[\\/]startLoginPanel\.ts$/, priority: 2 },
            { name: 'game', test: /boot[\\/](hubs[\\/]addFeatures|screen[\\/]gameScreen)\.ts$/, priority: 1 },
          ],
        },
      },
    },
  },
})
