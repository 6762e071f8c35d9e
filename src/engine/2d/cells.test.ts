import { expect, test } from 'vitest'
import { isSameRecord } from './cells'

class Mail {
  owner: object | null = null

  constructor(
    readonly id: number,
    readonly state: unknown,
  ) {}
}

test('records that the server has sent anew are known by their id, others by what they hold', () => {
  const mail = new Mail(1, 'new')
  const ring = () => {
    const made = new Mail(0, 'ring')
    made.owner = made
    return made
  }
  const cases: [record: unknown, other: unknown, isSame: boolean][] = [
    [mail, new Mail(1, 'read'), true],
    [mail, new Mail(2, 'new'), false],
    [new Mail(0, 5), new Mail(0, 5), true],
    [new Mail(0, 5), new Mail(0, 6), false],
    [new Mail(0, new Map([[1, 1]])), new Mail(0, new Map([[1, 2]])), false],
    [{ mail, place: 1 }, { mail, place: 1 }, true],
    [{ mail, place: 1 }, { mail, place: 2 }, false],
    [[1, mail], [1, new Mail(1, 'read')], true],
    [[1], [1, 2], false],
    [null, {}, false],
    [ring(), ring(), false],
  ]
  expect(cases.map(([record, other]) => isSameRecord(record, other))).toEqual(cases.map(([, , isSame]) => isSame))
})
