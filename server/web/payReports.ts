import type { IncomingMessage } from 'node:http'
import { payOrder } from '../features/shops/payments'
import type { GameServer } from '../game/gameServer'
import type { Player } from '../game/player'
import { isSigned } from '../signature'
import { browserOf, type Handler, readBody } from './http'

export interface Cashier {
  game: GameServer
  /**
   * The key that only the payment provider knows as well. Without one, no provider is connected: the stand-in shell plays it, and
   * each browser may report the orders of its own player.
   */
  payKey?: string
}

/**
 * Takes the payment provider's reports of paid orders: a form with `roleId`, `account`, `serverId`, `billNO` and `payNum`, the paid
 * amount in hundredths. The header `X-Signature` holds the form's HMAC-SHA256 in hexadecimal digits.
 */
export function payReports({ game, payKey }: Cashier): Handler {
  /** Finds the player by the account, if the platform knows one. */
  function payerOf(report: URLSearchParams): Player | undefined {
    const account = report.get('account')
    return account
      ? game.find(game.realm.userNameOf(account), Number(report.get('serverId')))
      : game.byId(Number(report.get('roleId')))
  }

  /** Why the report does not count, or null. */
  function doubt(request: IncomingMessage, form: string, player: Player | undefined): string | null {
    if (payKey !== undefined)
      return isSigned(payKey, form, String(request.headers['x-signature'] ?? '')) ? null : 'it is not signed with PAY_KEY'
    const browser = browserOf(request)
    return browser !== undefined && browser === player?.browser ? null : "it does not come from the player's browser"
  }

  return async (request, response) => {
    const form = (await readBody(request)) ?? ''
    const report = new URLSearchParams(form)
    const [bill, amount] = [report.get('billNO') ?? '', Number(report.get('payNum'))]
    const player = payerOf(report)
    const reason = doubt(request, form, player)
    if (reason || !player) {
      game.log(`refused the order "${bill}" of player ${report.get('roleId')}: ${reason ?? 'he has no role here'}`)
      // A role that was lost in a power failure is there again when the player comes back, so the provider shall go on trying.
      response.writeHead(reason ? 403 : 404).end()
      return
    }
    const isPaid = payOrder(player, bill, amount)
    game.saveFile?.write(true)
    response.writeHead(isPaid ? 200 : 400).end()
  }
}
