import { expect, test } from 'vitest'
import { textsIn } from '#boot/dev/nodePaths'
import { PanelId } from '#config/panels/panelId.table'
import { stage } from '#engine'
import { dataHub, managerHub } from '#hubs'
import { screenClient } from '#testing/screenClient'
import { furtherLetters, startLetters } from './letters'

test('whatever the log-in shows has its letters in the first part of the font', async () => {
  const client = await screenClient({ account: 'none' })
  const letters = new Set(startLetters())
  const expectLetters = (shown: string) => {
    const texts = textsIn(stage.root).join('')
    expect(texts).toContain(shown)
    expect([...texts].filter(letter => !letters.has(letter) && letter !== '\n')).toEqual([])
  }
  expectLetters('登录')
  await client.tap('down/loginLayer/loginBtn')
  expectLetters('用户协议')
  managerHub.uiManager.showPanel(PanelId.playerRullerPanel, { desc: dataHub.userXieyiUrl, title: '用户协议' })
  await client.shown('playerRullerPanel')
  expectLetters('账号')
  await client.tap('playerRullerPanel:closeBtn')
  await client.tap('down/chooseSever/changeBtn')
  await client.shown('serversSelectPanel')
  expectLetters('初阳原野')
  expect([...furtherLetters()].filter(letter => letters.has(letter))).toEqual([])
})
