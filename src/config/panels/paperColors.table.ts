/** Colours of texts on paper and other light grounds. `short` is for what the player lacks. */
export const OnPaper = { text: '#6b3d1e', good: '#44790b', short: '#ce240e' } as const
