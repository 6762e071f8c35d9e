import { afterEach, expect } from 'vitest'
import { misfits } from './misfits'

afterEach(() => expect(misfits.splice(0), 'numbers that are too large for their fields').toEqual([]))
