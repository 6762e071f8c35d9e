/**
 * How long the game waits for the line: all limits, in milliseconds. Only what a single window waits for stands with that window.
 *
 * The way of a download:
 * 1. A screen asks `LoaderManager`, which begins with the most urgent file. `ResourceLoader` loads each file once for all who ask.
 * 2. `Turns` decides which download runs next.
 * 3. A silent one is given up after `SILENT_DOWNLOAD`, if the server answers what is asked then: it is there, but this connection is
 *    not. `endBySilence` begins it anew after `DOWNLOAD_PAUSE`, and is patient for twice as long each time.
 * 4. A broken one is begun anew by `FileSource`, also after `DOWNLOAD_PAUSE`, until the line has been broken for `BROKEN_LINE`.
 * 5. Then all who wait hear that the file has not come. `ResourceLoader` asks for it again after `FILE_REST`, for as long as anybody
 *    wants it.
 */

// Files

export const SILENT_DOWNLOAD = 6000
/** The browser would give a try that followed at once the same connection. After each break the pause is twice as long. */
export const DOWNLOAD_PAUSE = 300
/** Phones change their networks all the time. */
export const BROKEN_LINE = 5000
/** One that the server lacks is asked for ever more seldom, up to the longest rest. */
export const FILE_REST = 5000
export const LONGEST_FILE_REST = 3_600_000
/** A file that loads for longer lets others pass: on a usual line none takes so long, even on a weak device. */
export const SLOW_FILE = 3000
/** A script that has come begins to run. */
export const SCRIPT_START = 10_000
/** What the game begins with. Then the player enters without it. */
export const FIRST_SCENE = 15_000
/** A sound that is heard long after its blow was seen is worse than none. */
export const SOUND = 1500
/** Music waits until a new screen has asked for its pictures, which come first. */
export const MUSIC_DELAY = 300

// Answers of web services

/** Until a request is given up. */
export const WEB_ANSWER = 30_000
/** Until a server counts as silent: the player is told, and may try again. A silent line takes much longer to fail. */
export const SILENT_SERVER = 8000
/** Whether the server has a new release: until then nobody hears why his window does not come. */
export const RELEASE_ANSWER = 2000
/** The platform's check of a text, which then counts as passed. */
export const TEXT_CHECK = 2000
/** Whoever logs in has to wait for so long before he may try again. */
export const LOGIN_PAUSE = 2000

// The connection with the game server. While files come, its answers stand behind them: see `patience` of the loader.

/** Until a connection opens, also on a slow line. */
export const OPENING = 15_000
/** From one heartbeat to the next. */
export const HEARTBEAT = 5000
/** With so many heartbeats unanswered the connection is lost. */
export const LOST_HEARTBEATS = 3
/** A device that wakes hears what has come meanwhile, and finds its network again. */
export const WAKING = { hears: 500, connects: 8000 }
/** From the last sign of a lost connection to the next log-in: then too much may have come by itself, or on another device. */
export const LOST_ANSWERS = 300_000

// A server that is away

/** Until it is asked again for the first time. */
export const SERVER_PAUSE = 2000
const LONGEST_SERVER_PAUSE = 15_000

/**
 * The pause before a server is asked again, by the number of times that it was asked so before: each time twice as long, and by chance
 * up to half shorter, so that not all players come at once when it is back.
 */
export function pauseAfter(times: number, first: number, random: () => number): number {
  return (Math.min(first * 2 ** times, LONGEST_SERVER_PAUSE) * (1 + random())) / 2
}

// What the player sees meanwhile

/** Until the loading view covers the log-in view. A player who sees nothing change taps again, and begins another log-in. */
export const UNNOTICED = 400
/** Until a sign says what he waits for. On a slow line a heartbeat takes a while: its answer is missed only later. */
export const SIGN = { usual: 1500, heartbeat: 4000 }
