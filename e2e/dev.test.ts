import { RedDot } from '#config/redDots/redDotId.table'
import { gold, logIn } from './game'
import { expect, serverTest, test } from './page'
import { Servers } from './servers'
import { shown } from './touch'

test('the pages for developers open panels, give items and light red dots', async ({ page }) => {
  await logIn(page)
  await page.keyboard.press('F2')
  const send = async (button: string, ...texts: string[]) => {
    const form = page.locator('#side form').filter({ has: page.getByRole('button', { name: button, exact: true }) })
    for (const [i, text] of texts.entries()) await form.locator('input').nth(i).fill(text)
    await form.getByRole('button').click()
  }
  await send('Open', 'noticePanel')
  await shown(page, 'noticePanel')
  await send('Show', 'itemUseTip')
  await expect(page.locator('#side output')).toHaveText('Show: done')
  // The client has no rule that counts this red dot again.
  await send('Set', 'jinglingEquipRed', '3')
  expect(await page.evaluate(id => game.managerHub.redDotManager.getPopCountById(id), RedDot.jinglingEquipRed)).toBe(3)
  const before = await page.evaluate(gold)
  await send('Give', '1201001', '7')
  await expect.poll(() => page.evaluate(gold)).toBe(before + 7)
})

serverTest('the server for developers sends what the page is made of, but nothing from the folder of the players', async () => {
  const servers = new Servers(['--pack', '.cache/test', '--client', 'dev'])
  await servers.start()
  const statusOf = async (path: string) => (await fetch(servers.url + path)).status
  const files = ['src/boot/main.ts', '.cache/test/made.jsonl', '.cache/test/made.jsonl?import&raw']
  const statuses = await Promise.all(files.map(statusOf))
  await servers.stop()
  expect(statuses).toEqual([200, 403, 403])
})
