import { RedDot } from '#config/redDots/redDotId.table'
import { gold, logIn } from './game'
import { expect, test } from './page'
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
