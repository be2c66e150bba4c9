/*
 * Answers the requests about contract positions: balances, open and closed positions, take-profit
 * and stop-loss, margin, leverage, margin mode, reversal, the display unit and share cards. Most
 * handlers find the member's position pair, which holds a long and a short side for one contract,
 * pick a side from the request, and leave rules and money to the functions they call. Whatever
 * those return, refusal or nothing, becomes the answer. Which field and value select a side
 * differs between requests, so the choice is made in each handler.
 */
import { contracts } from '@common/backend/contracts'
import { positions } from '@common/backend/positions'
import { wallets } from '@common/backend/wallets'
import { type AmountUnit, parseUnit } from '@common/records/orders'
import { refuse } from '../../core/context'
import type { ExchangeContext } from '../../core/context'
import { toCountedPage } from '../../core/pages'
import { sessionEnded } from '../../core/sessions'
import { parseAmount } from '../../money/amounts'
import { findPositionPair, isGiven, isTrialModel, parsePrice } from './fields'
import type { ContractMarket } from './contractMarket'
import {
  accountRecord,
  closedShareCard,
  closedPositionRecord,
  positionPairRecord,
  createShareCard,
} from './records'
import { setTpSl } from './tpSl'
import { previewReversal, reversePosition } from './reversal'
import { adjustMargin, setLeverage, setMarginMode } from './settings'
import { sides } from './positions'
import { errors } from './words'

export function servePositions(context: ExchangeContext, contractMarket: ContractMarket) {
  const { accounts, closedPositions, positionPairs, unitOf } = contractMarket

  // The address of the coin's picture is built here, because the object store's base comes with
  // the request.
  context.answerMember(wallets.swapWallet, ({ member: { user }, objectStore }) =>
    accountRecord(contractMarket, user.id, `${objectStore}coins/USDT.svg`),
  )
  context.answerMember(wallets.contractWallet, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    return positionPair ? positionPairRecord(positionPair, unitOf(positionPair), accounts) : errors.contract
  })

  context.answerMember(contracts.positions, ({ fields, member: { user } }) => {
    const isTrial = isTrialModel(fields.positionModel)
    // A pair is as new as its latest addition on either side: a long added to at 100 and a short
    // at 300 sort as 300. It can name the type of held before that constant exists, since it is
    // first called in the sort below.
    const newest = (positionPair: (typeof held)[number]) =>
      Math.max(...sides(positionPair).map(({ addedAt }) => addedAt))
    // One side with contracts is enough to list the pair, and a pair with both sides open is
    // listed once.
    const held = positionPairs
      .ofMember(user.id)
      .filter(
        (positionPair) =>
          positionPair.isTrial === isTrial && sides(positionPair).some(({ contracts: count }) => count > 0),
      )
      .filter(({ contract }) => !fields.symbol || contract.symbol === fields.symbol)
    // Only the bare list is answered here, whereas the position history below answers the whole
    // counted page.
    return toCountedPage(
      held.sort((a, b) => newest(b) - newest(a)),
      fields,
      (positionPair) => positionPairRecord(positionPair, unitOf(positionPair), accounts),
    ).records
  })

  context.answerMember(contracts.positionHistory, ({ fields, member: { user } }) => {
    const isTrial = isTrialModel(fields.positionModel)
    const closed = closedPositions
      .of(user.id)
      .filter(({ position: { positionPair } }) => positionPair.isTrial === isTrial)
      .filter(
        ({ position: { positionPair } }) => !fields.symbol || positionPair.contract.symbol === fields.symbol,
      )
    // Closed positions are stored oldest first. Reversing a copy puts the newest first without
    // disturbing the stored list.
    return toCountedPage(closed.toReversed(), fields, (closedPosition) =>
      closedPositionRecord(closedPosition, unitOf(closedPosition.position.positionPair)),
    )
  })

  context.answerMember(contracts.setTpSl, ({ fields, member: { user } }) => {
    const contract = fields.symbol && contractMarket.contract(fields.symbol)
    if (!contract) return errors.contract
    const positionPair = positionPairs.of({
      member: user.id,
      isTrial: isTrialModel(fields.positionModel),
      contract,
    })
    // A missing direction counts as 0 and selects the long side.
    const position = Number(fields.positionDirection ?? 0) === 0 ? positionPair.long : positionPair.short
    // Builds one half of the setting, for profit or for loss. A price that cannot be used stays in
    // it as a Refusal, so that result reaches setTpSl instead of being answered here.
    const part = (price?: string, volume?: string, amount?: string, turnover?: string) => ({
      price: isGiven(price) ? parsePrice(price, contract) : undefined,
      size: {
        volume: parseAmount(volume),
        amount: parseAmount(amount),
        turnover: parseAmount(turnover),
      },
    })
    return setTpSl(contractMarket, position, {
      profit: part(
        fields.takeProfitPrice,
        fields.takeProfitVolume,
        fields.takeProfitAmount,
        fields.takeProfitTurnover,
      ),
      loss: part(fields.stopLossPrice, fields.stopLossVolume, fields.stopLossAmount, fields.stopLossTurnover),
    })
  })

  context.answerMember(contracts.adjustMargin, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    if (!positionPair) return errors.contract
    // The side is given as a word here: SELL is the short, and anything else the long. Type '1'
    // removes margin, any other value adds it.
    const position = fields.direction === 'SELL' ? positionPair.short : positionPair.long
    return adjustMargin(contractMarket, position, parseAmount(fields.principal), fields.type === '1')
  })
  context.answerMember(contracts.previewReversal, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    if (!positionPair) return errors.contract
    // The side is chosen exactly as in the reverse request below. Keep the two the same, or the
    // preview would describe another position than the one reversed.
    return previewReversal(
      contractMarket,
      Number(fields.direction ?? 0) === 0 ? positionPair.long : positionPair.short,
    )
  })
  context.answerMember(contracts.reverse, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    if (!positionPair) return errors.contract
    return reversePosition(
      contractMarket,
      Number(fields.direction ?? 0) === 0 ? positionPair.long : positionPair.short,
    )
  })

  context.answerMember(contracts.setLeverage, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    // A missing leverage becomes NaN, which setLeverage refuses because it is not an integer.
    return positionPair ? setLeverage(contractMarket, positionPair, Number(fields.leverage)) : errors.contract
  })
  context.answerMember(contracts.setMarginMode, ({ fields, member: { user } }) => {
    const positionPair = findPositionPair(contractMarket, user.id, fields)
    // Pattern '0' asks for cross margin, and any other value for isolated margin.
    return positionPair
      ? setMarginMode(contractMarket, positionPair, fields.targetPattern === '0')
      : errors.contract
  })
  // Guests send this too. A session error could end a login that has just begun.
  context.answer(contracts.setUnit, ({ fields, member }) => {
    const unit = Number(fields.unitType)
    // Only the message of the ended session is reused. The refusal itself is an ordinary one with
    // code 1, and a member's request gets past this point.
    if (!member) return refuse(sessionEnded.message)
    if (!isUnit(unit)) return errors.unit
    return contractMarket.setUnit(member.user.id, unit)
  })

  context.answerMember(positions.share, ({ fields, member: { user } }) => {
    // The search covers only the member's own pairs, so another member's wallet id ends in
    // errors.position, just like an unknown one.
    const positionPair = positionPairs.ofMember(user.id).find(({ id }) => id === Number(fields.walletId))
    const position = fields.direction === 'SELL' ? positionPair?.short : positionPair?.long
    // A missing pair and a side with zero contracts are both falsy here, so there is no card for
    // an empty position.
    return position?.contracts
      ? createShareCard(position, accounts, user.promotionCode ?? '')
      : errors.position
  })
  context.answerMember(positions.shareClosed, ({ fields, member: { user } }) => {
    const closedPosition = closedPositions.of(user.id).find(({ id }) => id === Number(fields.historyId))
    return closedPosition ? closedShareCard(closedPosition, user.promotionCode ?? '') : errors.position
  })
}

/**
 * A unit is accepted only if parsing returns it unchanged. NaN, from a missing field, fails too,
 * as it never equals itself.
 */
const isUnit = (unit: number): unit is AmountUnit => parseUnit(unit) === unit
