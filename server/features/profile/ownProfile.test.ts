import { expect, test } from 'vitest'
import { RedemptionCodeMessage, RedemptionCodeRequest, RenameMessage, RenameRequest } from '#net/messages'
import { TestClient, testWorld } from '../../testing'
import { countOf } from '../gear/bag'

const GOLD = 1201001

test('the first new name is free, later ones cost gold, and nobody gets the name of another', async () => {
  const { game } = await testWorld()
  new TestClient(game).logIn('other').ask(RenameRequest, { sex: 2, name: '米娅' })
  const client = new TestClient(game).logIn()
  const player = game.find('tolve')!
  const rename = (name: string, sex = 1) => {
    const before = countOf(player, GOLD)
    const [{ result }] = client.ask(RenameRequest, { sex, name }).heard(RenameMessage)
    return [result, before - countOf(player, GOLD)]
  }
  expect([rename('米娅'), rename(' '), rename('小晨', 3)]).toEqual([
    [0, 0],
    [0, 0],
    [0, 0],
  ])
  expect([rename('小晨'), rename('大晨')]).toEqual([
    [1, 0],
    [1, 200],
  ])
})

test('a gift code works once', async () => {
  const { game } = await testWorld()
  const client = new TestClient(game).logIn()
  const redeem = (code: string) => client.ask(RedemptionCodeRequest, { code }).heard(RedemptionCodeMessage)[0].state
  const before = countOf(game.find('tolve')!, GOLD)
  expect(['chenxi', 'CHENXI', 'spring', '__proto__'].map(redeem)).toEqual([0, 2, 3, 1])
  expect(countOf(game.find('tolve')!, GOLD)).toBe(before + 888)
})
