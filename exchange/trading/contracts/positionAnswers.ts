/*
 * Answers members' calls about their contract positions: lists, history, margin, leverage,
 * reversal and share cards. Each handler turns text fields into a holding, a side and amounts,
 * then leaves the work to a function that gets the floor, or builds a record from what it finds.
 * Holdings and closings are looked up by the id of the member who calls, so a call can't reach
 * those of others. Input that names no known contract or position gets an error as its answer.
 */
import { contracts } from '@common/backend/contracts'
import { positions } from '@common/backend/positions'
import { wallets } from '@common/backend/wallets'
import type { AmountUnit } from '@common/records/orders'
import { refuse } from '../../frame/frame'
import type { Frame } from '../../frame/frame'
import { countedPage } from '../../frame/pages'
import { sessionGone } from '../../frame/sessions'
import { amountFrom } from '../../money/amounts'
import { isGiven, modelFrom, priceFrom } from './fields'
import type { Floor } from './floor'
import { accountRecord, closedShareCard, closingRecord, holdingRecord, openShareCard } from './records'
import { protect } from './protecting'
import { previewReversal, reverse } from './reversing'
import { adjustMargin, setLeverage, setMarginMode } from './settings'
import { sides } from './positions'
import { errors } from './words'

/** What members ask about their positions, and how they set them up. */
export function positionAnswers(context: Frame, floor: Floor) {
  const { accounts, holdings, closings } = floor
  // Model 2 is shown in unit 1, whatever the member has chosen. The tests use this model for
  // positions funded by trial coupons.
  const unitOf = (member: number, model: number) => (model === 2 ? 1 : floor.unitOf(member))

  /** The member's holding that a call is about. */
  const holdingOf = (member: number, fields: { contractCoinId?: string; positionModel?: string }) => {
    // An unknown contract makes the result falsy, which each caller has to turn into
    // errors.contract.
    const contract = floor.contractOf(fields.contractCoinId)
    return contract && holdings.of(member, modelFrom(fields.positionModel), contract)
  }

  context.answerMember(wallets.swapWallet, ({ member: { user }, objectStore }) =>
    accountRecord(floor, user.id, `${objectStore}coins/USDT.svg`),
  )
  context.answerMember(wallets.contractAssetsDetail, ({ fields, member: { user } }) => {
    const holding = holdingOf(user.id, fields)
    return holding ? holdingRecord(holding, unitOf(user.id, holding.model), accounts) : errors.contract
  })

  // Lists holdings of one model that have contracts on at least one side. A symbol narrows the
  // list; without one, each contract counts.
  context.answerMember(contracts.positions, ({ fields, member: { user } }) => {
    const model = modelFrom(fields.positionModel)
    // The later of the two sides' addedAt decides the place: adding to either side moves the whole
    // holding to the front.
    const newest = (holding: (typeof held)[number]) =>
      Math.max(...sides(holding).map(({ addedAt }) => addedAt))
    const held = holdings
      .ofMember(user.id)
      .filter(
        (holding) => holding.model === model && sides(holding).some(({ contracts: count }) => count > 0),
      )
      .filter(({ contract }) => !fields.symbol || contract.symbol === fields.symbol)
    // Sorting in place is fine here, since filter has made a new array. Only the records of the
    // page are returned, without its counts.
    return countedPage(
      held.sort((a, b) => newest(b) - newest(a)),
      fields,
      (holding) => holdingRecord(holding, unitOf(user.id, model), accounts),
    ).records
  })

  context.answerMember(contracts.positionHistory, ({ fields, member: { user } }) => {
    const model = modelFrom(fields.positionModel)
    const closed = closings
      .of(user.id)
      .filter(({ position: { holding } }) => holding.model === model)
      .filter(({ position: { holding } }) => !fields.symbol || holding.contract.symbol === fields.symbol)
    // Pages start at the end of the member's closings.
    return countedPage(closed.toReversed(), fields, (closing) =>
      closingRecord(closing, unitOf(user.id, model)),
    )
  })

  context.answerMember(contracts.protect, ({ fields, member: { user } }) => {
    // This call names its contract by symbol and not by contractCoinId, so holdingOf doesn't fit.
    const contract = fields.symbol && floor.contract(fields.symbol)
    if (!contract) return errors.contract
    const holding = holdings.of(user.id, modelFrom(fields.positionModel), contract)
    // A missing direction counts as 0 and means long. Any other value than 0 means short.
    const position = Number(fields.positionDirection ?? 0) === 0 ? holding.long : holding.short
    // Reads one half of the request, profit or loss. A price that isn't given stays undefined, and
    // the size is passed on in three measures without choosing between them.
    const part = (price?: string, volume?: string, amount?: string, turnover?: string) => ({
      price: isGiven(price) ? priceFrom(price, contract) : undefined,
      size: {
        volume: amountFrom(volume),
        amount: amountFrom(amount),
        turnover: amountFrom(turnover),
      },
    })
    return protect(floor, position, {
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
    const holding = holdingOf(user.id, fields)
    if (!holding) return errors.contract
    // Here the side is a word, unlike the numbers in the two reversal calls. Everything but SELL
    // means long, even a missing field.
    const position = fields.direction === 'SELL' ? holding.short : holding.long
    // Type 1 takes margin out, and other types add it.
    return adjustMargin(floor, position, amountFrom(fields.principal), fields.type === '1')
  })
  context.answerMember(contracts.previewReversal, ({ fields, member: { user } }) => {
    const holding = holdingOf(user.id, fields)
    if (!holding) return errors.contract
    // Must pick the side in the same way as the reverse call below, or members would confirm a
    // preview of the other side.
    return previewReversal(floor, Number(fields.direction ?? 0) === 0 ? holding.long : holding.short)
  })
  context.answerMember(contracts.reverse, ({ fields, member: { user } }) => {
    const holding = holdingOf(user.id, fields)
    if (!holding) return errors.contract
    return reverse(floor, Number(fields.direction ?? 0) === 0 ? holding.long : holding.short)
  })

  context.answerMember(contracts.setLeverage, ({ fields, member: { user } }) => {
    const holding = holdingOf(user.id, fields)
    // A missing or unreadable leverage arrives in setLeverage as NaN.
    return holding ? setLeverage(floor, holding, Number(fields.leverage)) : errors.contract
  })
  context.answerMember(contracts.setMarginMode, ({ fields, member: { user } }) => {
    const holding = holdingOf(user.id, fields)
    // Pattern 0 asks for cross margin. Any other value, or none, asks for isolated margin.
    return holding ? setMarginMode(floor, holding, fields.targetPattern === '0') : errors.contract
  })
  // Guests send it too. A word about their session could end one that has just begun.
  context.answer(contracts.setUnit, ({ fields, member }) => {
    const unit = Number(fields.unitType)
    // Sends only the message of sessionGone, as an ordinary refusal. The check comes before the
    // unit's, so guests get this answer for any unit.
    if (!member) return refuse(sessionGone.message)
    if (!isUnit(unit)) return errors.unit
    return floor.setUnit(member.user.id, unit)
  })

  context.answerMember(positions.share, ({ fields, member: { user } }) => {
    // The walletId is the id of a holding. Searching only the member's own holdings makes a
    // foreign id end in errors.position, like a missing one.
    const holding = holdings.ofMember(user.id).find(({ id }) => id === Number(fields.walletId))
    const position = fields.direction === 'SELL' ? holding?.short : holding?.long
    // A side without contracts has nothing to share, so a count of 0 is refused like an unknown
    // holding.
    return position?.contracts ? openShareCard(position, accounts, user.promotionCode ?? '') : errors.position
  })
  context.answerMember(positions.shareClosed, ({ fields, member: { user } }) => {
    const closing = closings.of(user.id).find(({ id }) => id === Number(fields.historyId))
    return closing ? closedShareCard(closing, user.promotionCode ?? '') : errors.position
  })
}

/**
 * Narrows a number to the units that setUnit takes: "2" passes, while "4" or a missing field,
 * which becomes NaN, is refused.
 */
const isUnit = (unit: number): unit is AmountUnit => [1, 2, 3].includes(unit)
