export const ACCOUNTS = { showcase: 'tolve', new: 'newcomer' }
/** The server on which samples and journeys are played. */
export const SERVER_ID = 1
