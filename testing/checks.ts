import { afterAll, afterEach, expect, vi } from 'vitest'
import { misfits } from './misfits'

afterEach(() => expect(misfits.splice(0), 'numbers that are too large for their fields').toEqual([]))

// Vitest 4 keeps each mock for good, but after this without its calls and what it did instead.
afterAll(() => void vi.resetAllMocks())
