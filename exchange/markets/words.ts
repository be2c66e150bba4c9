import type { Translated } from '../core/wording'

export const words = {
  unknownPair: {
    en: 'This pair is not traded here',
    zh_CN: '暂不支持该交易对',
    zh_TW: '暫不支援該交易對',
    jp: 'この銘柄は取り扱っていません',
    kor: '지원하지 않는 종목입니다',
    vn: 'Cặp giao dịch này không được hỗ trợ',
  },
  unknownCoin: {
    en: 'This coin is not listed here',
    zh_CN: '暂不支持该币种',
    zh_TW: '暫不支援該幣種',
    jp: 'このコインは取り扱っていません',
    kor: '지원하지 않는 코인입니다',
    vn: 'Coin này không được hỗ trợ',
  },
  unknownCurrency: {
    en: 'There is no rate for this currency',
    zh_CN: '暂无该货币的汇率',
    zh_TW: '暫無該貨幣的匯率',
    jp: 'この通貨のレートはありません',
    kor: '해당 통화의 환율이 없습니다',
    vn: 'Không có tỷ giá cho loại tiền này',
  },
  noSuchChart: {
    en: 'There are no candles for this interval',
    zh_CN: '不支持该K线周期',
    zh_TW: '不支援該K線週期',
    jp: 'この時間足のチャートはありません',
    kor: '지원하지 않는 차트 주기입니다',
    vn: 'Không có biểu đồ nến cho khung thời gian này',
  },
  noSuchRanking: {
    en: 'There is no such ranking',
    zh_CN: '该榜单不存在',
    zh_TW: '該榜單不存在',
    jp: 'このランキングはありません',
    kor: '존재하지 않는 순위입니다',
    vn: 'Không có bảng xếp hạng này',
  },
  tooManyFavourites: {
    en: 'Your favorites are full. Remove a pair first',
    zh_CN: '自选数量已达上限，请先删除部分交易对',
    zh_TW: '自選數量已達上限，請先刪除部分交易對',
    jp: 'お気に入りが上限に達しました。先に銘柄を削除してください',
    kor: '관심 목록이 가득 찼습니다. 먼저 종목을 삭제하세요',
    vn: 'Danh sách yêu thích đã đầy. Hãy xóa bớt cặp giao dịch trước',
  },
} satisfies Record<string, Translated>
