/*
 * Keeps each member's saved withdrawal addresses in memory and serves the requests to list, add,
 * edit and remove them. Adding and editing share `parseEntry`, which validates the address for its
 * network and looks for duplicates. Changes store a new array instead of altering the old one. A
 * last endpoint tells whether an address is saved at all.
 */
import { addressBook } from '@common/backend/transfers'
import type { NewAddress } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import type { SavedAddress } from '@common/records/wallets'
import { refuse, Refusal } from '../core/context'
import type { Call, ExchangeContext } from '../core/context'
import { toCountedPage } from '../core/pages'
import { normalizeAddress } from './chains'
import type { Coins } from './coins'
import type { Networks } from './networks'
import { errors } from './withdrawalWords'

interface Entry extends SavedAddress {
  coin: string
}

const maxEntries = 200

const words = {
  full: refuse({
    en: 'Your address book is full. Please delete an address first.',
    zh_CN: '地址簿已满，请先删除部分地址',
    zh_TW: '地址簿已滿，請先刪除部分地址',
    jp: 'アドレス帳がいっぱいです。先にアドレスを削除してください。',
    kor: '주소록이 가득 찼습니다. 먼저 주소를 삭제해 주세요.',
    vn: 'Sổ địa chỉ đã đầy. Vui lòng xóa bớt địa chỉ.',
  }),
  unknown: refuse({
    en: 'This address is not in your address book.',
    zh_CN: '该地址不在您的地址簿中',
    zh_TW: '該地址不在您的地址簿中',
    jp: 'このアドレスはアドレス帳にありません。',
    kor: '주소록에 없는 주소입니다.',
    vn: 'Địa chỉ này không có trong sổ địa chỉ.',
  }),
  saved: refuse({
    en: 'This address is already in your address book.',
    zh_CN: '该地址已在地址簿中',
    zh_TW: '該地址已在地址簿中',
    jp: 'このアドレスはすでに登録されています。',
    kor: '이미 저장된 주소입니다.',
    vn: 'Địa chỉ này đã có trong sổ địa chỉ.',
  }),
}

/**
 * Compares normalized forms, so that different spellings of one address match. The check for saved
 * addresses uses this alone and thus ignores coin, network and tag.
 */
const isSameAddress = (saved: Entry, address = '') =>
  normalizeAddress(saved.address) === normalizeAddress(address)

/**
 * Leaves out `coin`, which isn't part of the record that the client gets.
 */
const entryRecord = ({ id, address, protocol, protocolName, tag }: Entry): SavedAddress => ({
  id,
  address,
  protocol,
  protocolName,
  tag,
})

export function serveAddressBook(context: ExchangeContext, coins: Coins, networks: Networks) {
  const books = new Map<number, Entry[]>()
  // A member without a book gets a new empty array that isn't stored, so changes must go through
  // `books.set`.
  const of = (member: number) => books.get(member) ?? []
  // Counts over all members, so an id is never given out twice, even after a removal.
  let lastId = 0

  // `others` are the entries that the new one must not repeat.
  function parseEntry(fields: Call<NewAddress>['fields'], others: Entry[]): Omit<Entry, 'id'> | Refusal {
    const { address = '', chainSymbol: coin = '', protocol, tag } = fields
    const network = networks.find(coins.byCode(coin), protocol)
    // An unknown coin or network ends here too, with the same refusal as a malformed address.
    if (!network?.chain.pattern.test(address)) return errors.badAddress
    // Accounts on chains with memos share one address; the tag tells them apart.
    const isSaved = others.some(
      (saved) =>
        saved.coin === coin &&
        isSameAddress(saved, address) &&
        saved.protocol === protocol &&
        (!network.chain.hasMemo || saved.tag === tag),
    )
    if (isSaved) return words.saved
    return { coin, address, tag, protocol: network.protocol, protocolName: network.chain.name }
  }

  context.answerMember(addressBook.list, ({ fields, member }) => {
    const { id, chainSymbol } = fields
    // An id takes precedence over the coin. With neither, the whole book is listed.
    const chosen = of(member.user.id).filter((entry) =>
      id ? String(entry.id) === id : !chainSymbol || entry.coin === chainSymbol,
    )
    return toCountedPage(chosen, fields, entryRecord)
  })
  context.answerMember(addressBook.add, ({ fields, member: { user } }) => {
    const book = of(user.id)
    const entry = parseEntry(fields, book)
    if (entry instanceof Refusal) return entry
    // Checked after the entry itself, so a duplicate is reported as such even if the book is full.
    if (book.length >= maxEntries) return words.full
    // The newest comes first, which is also the order of the list.
    books.set(user.id, [{ ...entry, id: ++lastId }, ...book])
    return undefined
  })
  context.answerMember(addressBook.edit, ({ fields, member: { user } }) => {
    const book = of(user.id)
    const old = book.find(({ id }) => String(id) === fields.id)
    if (!old) return words.unknown
    // The entry being edited is left out. Otherwise saving it with the same address would be
    // refused as a duplicate.
    const entry = parseEntry(
      fields,
      book.filter((saved) => saved !== old),
    )
    if (entry instanceof Refusal) return entry
    // The edited entry keeps its id and its place in the list.
    books.set(
      user.id,
      book.map((saved) => (saved === old ? { ...entry, id: old.id } : saved)),
    )
    return undefined
  })
  context.answerMember(addressBook.remove, ({ fields, member: { user } }) => {
    const remaining = of(user.id).filter(({ id }) => String(id) !== fields.id)
    // An equal length means that no entry had this id.
    if (remaining.length === of(user.id).length) return words.unknown
    books.set(user.id, remaining)
    return undefined
  })

  /** The app warns about addresses that aren't saved. */
  context.answerMember(wallets.isAddressSaved, ({ fields, member }) =>
    of(member.user.id).some((entry) => isSameAddress(entry, fields.address)) ? undefined : words.unknown,
  )
}
