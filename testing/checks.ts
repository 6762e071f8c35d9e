import { afterAll, afterEach, expect, vi } from 'vitest'
import { misfits } from './misfits'

afterEach(() => expect(misfits.splice(0), 'numbers that are too large for their fields').toEqual([]))

// Vitest 4 keeps each mock for good. After this, it at least holds no calls and no implementation any more.
afterAll(() => void vi.resetAllMocks())
