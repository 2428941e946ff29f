#include "engine/ui/AnswersClick.h"
#include "net/Request.h"

using wire::Put;

namespace {

/// Of what was paid: that comes by itself, so whoever hears nothing must not pay again.
constexpr Request Report(const char* name, int32_t id) {
    using Net = S02_NETWORK_OBJECT;
    return {.name = name,
            .id = id,
            .answer = 122,
            .refusesWhile = Net::G,
            .sets = Net::G,
            .showsWait = true,
            .unanswered = 12094_text};
}

} // namespace

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY(int32_t tGoldMoneySize, std::string_view tProductID,
                                             std::string_view tPurchaseToken) {
    return Send(Report("T_BUY_GOLD_MONEY", 77), tGoldMoneySize, Put(tProductID, 101), Put(tPurchaseToken, 1001));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_ONESTORE(int32_t tGoldMoneySize, std::string_view tProductID,
                                                          std::string_view tPurchaseToken) {
    return Send(Report("T_BUY_GOLD_MONEY_FOR_ONESTORE", 110), tGoldMoneySize, Put(tProductID, 101),
                Put(tPurchaseToken, 1001));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_APPSTORE(int32_t tGoldMoneySize, std::string_view tProductID,
                                                          std::string_view tPurchaseToken) {
    return Send(Report("T_BUY_GOLD_MONEY_FOR_APPSTORE", 113), tGoldMoneySize, Put(tProductID, 101),
                Put(tPurchaseToken, 9217));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_MYCARDINFO(std::string_view tAuthCode, std::string_view tFacServiceId,
                                                            std::string_view tFacTradeSeq, std::string_view tTradeType,
                                                            std::string_view tTradeSeq, std::string_view tCustomerID,
                                                            std::string_view tProductID, std::string_view tAmount,
                                                            std::string_view tCurrency, std::string_view tSendBoxMode,
                                                            std::string_view tHash) {
    return Send({.name = "T_BUY_GOLD_MONEY_FOR_MYCARDINFO",
                 .id = 115,
                 .answer = 183,
                 .refusesWhile = C,
                 .sets = C,
                 .showsWait = true},
                Put(tAuthCode, 257), Put(tFacServiceId, 31), Put(tFacTradeSeq, 51), Put(tTradeType, 2),
                Put(tTradeSeq, 51), Put(tCustomerID, 31), Put(tProductID, 101), Put(tAmount, 51), Put(tCurrency, 4),
                Put(tSendBoxMode, 6), Put(tHash, 65));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_MYCARD(int32_t tGoldMoneySize, std::string_view tProductID,
                                                        std::string_view tAuthCode, std::string_view tMyCardTradeNo,
                                                        std::string_view tFacTradeSeq, std::string_view tTradeSeq,
                                                        std::string_view tPaymentType, std::string_view tAmount,
                                                        std::string_view tCurrency) {
    return Send(Report("T_BUY_GOLD_MONEY_FOR_MYCARD", 116), tGoldMoneySize, Put(tProductID, 101), Put(tAuthCode, 257),
                Put(tMyCardTradeNo, 257), Put(tFacTradeSeq, 51), Put(tTradeSeq, 51), Put(tPaymentType, 51),
                Put(tAmount, 51), Put(tCurrency, 4));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL(std::string_view tAuthCode) {
    return Send({.name = "T_BUY_GOLD_MONEY_FOR_MYCARD_CANCEL", .id = 117}, Put(tAuthCode, 257));
}

int32_t S02_NETWORK_OBJECT::T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID() {
    return Send({.name = "T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID",
                 .id = 120,
                 .answer = 122,
                 .refusesWhile = G,
                 .sets = G,
                 .showsWait = engine::AnswersClick()}); // else the client asks by itself
}

int32_t S02_NETWORK_OBJECT::T_COUPON(std::string_view tCoupon) {
    return Send({.name = "T_COUPON", .id = 78, .answer = 125, .refusesWhile = P, .sets = P}, Put(tCoupon, 24));
}
