import { afterAll, afterEach, expect, vi } from 'vitest'
import { misfits } from './misfits'

afterEach(() => expect(misfits.splice(0), 'numbers that are too large for their fields').toEqual([]))

// The next file of the worker must not meet them.
afterAll(() => void vi.restoreAllMocks())
