// What the configuration server sends about accounts, areas and servers. Numbers may come as texts.

type Num = number | string

export interface ServerData {
  sid: Num
  tt: string
  msg?: string
  /** Seconds. */
  open_ut?: Num
  open_time?: string
  /** State of the server. When missing or 0, that of its area counts. */
  st?: Num
  /** "1" = payment open. When missing, the setting of its area counts. */
  p?: Num
  /** Address, a colon, port. */
  ip?: string
  lt?: Num
}

export interface AreaData {
  ai: { st?: Num; pre?: string; suf?: string; name?: string; msg?: string; p?: Num }
  sl?: ServerData | ServerData[] | null
}

/** A server where the account has a role. */
export interface RoleData {
  aid: Num
  sid: Num
  lv: Num
  combat: Num
  nick_name: string
  photo_id: Num
  photo_type: Num
}

export interface ServerListData {
  asl?: Record<string, AreaData>
  st?: Num
  ls?: RoleData[]
}

export interface UserData extends ServerListData {
  time: Num
  sign: string
  un: string
  aid?: Num
  im?: string
  md?: Num
  ostr?: string
  ci?: string
  db?: Num
  is_new?: Num
  invite_user?: Num
  invite_server?: Num
  test_type?: string
}
