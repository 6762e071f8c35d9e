import { expect, test } from 'vitest'
import { text } from '#core/text/yuyanbaoManager'
import { HERO_BOOK, trackOf } from '#features/heroes/handBook/bookRules'
import { configHub } from '#hubs'
import { enterArtifactBook } from '#testing/screen/gearEntries'
import { screenClient } from '#testing/screenClient'
import { ALL_QUALITIES, bookArtifacts, progressOf, starSkins } from './artifactBookRules'

test('a claim raises the score and leaves the cards in their order; the box pays; a filter keeps one quality', async () => {
  const client = await screenClient()
  await enterArtifactBook(client)
  const names = () => client.cells('middle/itemList').map(texts => texts[0])
  const [order, { score, claimed }, [first]] = [names(), trackOf(HERO_BOOK), bookArtifacts(ALL_QUALITIES)]
  expect(order[0]).toBe(first.name)
  await client.tap('middle/itemList/#0/getBtn')
  expect(progressOf(first.id)).toEqual({ reached: 1, claimed: 1, canClaim: false })
  expect(trackOf(HERO_BOOK).score).toBe(score + configHub.conditionTemplateList.getArtifactHandBookScore(first.quality)!)
  expect(names()[0]).toBe(first.name)
  await client.tap('middle/itemList/#0/getBtn')
  expect(client.texts()).toContain(text(10000940))

  await client.tap('middle/q7')
  expect(names()).toEqual(bookArtifacts(7).map(item => item.name))
  await client.tap('middle/itemList/#0/getBtn')
  expect(client.texts()).toContain(text(10000930))

  await client.tap('middle/scoreLayer/boxBtn')
  await client.shown('getItemPanel')
  expect(trackOf(HERO_BOOK).claimed).toBe(claimed + 1)
})

test('a player without artifacts sees the locked cards', async () => {
  const client = await screenClient({ account: 'new' })
  await client.command('gate', { gate: 41 })
  await client.closeAll()
  await client.open('artifactHandBoxPanel')
  expect(client.isShown('middle/itemList/#0/lock1')).toBe(true)
  expect([0, 5, 7].map(level => starSkins(level).join(' ').replaceAll('xingxing', ''))).toEqual([
    'kong1 kong1 kong1 kong1 kong1',
    '01 01 01 01 01',
    '02 02 01 01 01',
  ])
})
