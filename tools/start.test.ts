import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { cpSync, mkdtempSync, readFileSync, renameSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'
import { createInterface } from 'node:readline'
import { expect, onTestFinished, test } from 'vitest'
import { freshPack } from './pack'

test('npm run dev follows changes of pack and server, goes on after mistakes, and keeps the players', async () => {
  const home = mkdtempSync(join(tmpdir(), 'dev-'))
  const copied = ['package.json', 'package-lock.json', 'tools', 'server', 'src', 'content']
  for (const name of copied) cpSync(name, join(home, name), { recursive: true })
  symlinkSync(resolve('node_modules'), join(home, 'node_modules'))
  symlinkSync(join(await freshPack(), 'resources'), join(home, 'resources'))
  writeFileSync(join(home, 'vite.config.ts'), "export default { cacheDir: '.cache/vite' }")
  writeFileSync(join(home, 'content/build.ts'), '')

  const args = ['tools/start.mjs', '--client', 'dev', '--port', '0']
  const dev = spawn(process.execPath, args, { cwd: home, stdio: ['ignore', 'pipe', 'ignore'] })
  const ended = once(dev, 'close')
  onTestFinished(async () => {
    dev.kill()
    await ended
    rmSync(home, { recursive: true })
  })
  const lines = createInterface(dev.stdout)[Symbol.asyncIterator]()
  async function printed(text: string): Promise<string> {
    for (;;) {
      const { value, done } = await lines.next()
      if (done) throw new Error(`it has ended without "${text}"`)
      if (value.includes(text)) return value
    }
  }
  /** As many editors do. */
  function replace(file: string, change: (text: string) => string): void {
    const path = join(home, file)
    writeFileSync(`${path}~`, change(readFileSync(path, 'utf8')))
    renameSync(`${path}~`, path)
  }
  /** Of the next server, or of the one that has already taken over from it. */
  async function nextAnswer(path: string) {
    for (;;) {
      const address = await printed('http:')
      const answer = await fetch(address + path).then(
        found => found.json(),
        () => null,
      )
      if (answer) return answer
    }
  }
  const MISTAKE = "\nconsole.log('so far')\nthrow new Error()"

  const headers = { 'Content-Type': 'application/json' }
  await fetch(`${await printed('http:')}dev/level`, { method: 'POST', headers, body: '{"level":77}' })
  replace('content/build.ts', () => MISTAKE)
  await printed('so far')
  replace('content/build.ts', () => "console.log('built')")
  expect((await nextAnswer('game/api/get_server.php?user_name=tolve')).data.ls).toMatchObject([{ lv: 77 }])

  replace('server/web/texts.ts', text => text + MISTAKE)
  await printed('so far')
  replace('server/web/texts.ts', text => text.replace(MISTAKE, ''))
  await printed('built')
  // While another server is about to take over.
  replace('server/web/texts.ts', text => text.replace('欢迎来到晨曦大陆', 'changed'))
  while ((await nextAnswer('game/api/get_notice.php')).notice[0].title !== 'changed');
})
