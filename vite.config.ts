import { defineConfig } from 'vite'

export default defineConfig({
  // The resource pack is served beside the client, not built into it.
  publicDir: false,
  build: { target: 'es2022', chunkSizeWarningLimit: 1000 },
})
