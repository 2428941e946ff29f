#pragma once

#include "data/EXCHANGE_DATA.h"
#include "engine/Engine.h"

class ExchangeItemInfo;

/// One exchange: what is given, what one gets for it, and how often that is possible now.
class UIExchangeItem : public Component {
public:
    Ref<Label> LbResultItemAmount, LbExchangeAmount;
    Array<Ref<ExchangeItemInfo>> MaterialItemInfos;
    Ref<ExchangeItemInfo> ResultItemInfos;
    Ref<Sprite> SpExchangeButton;

    EXCHANGE_DATA exchangeData;
    int32_t resultAmount = 0; // how often

    void Set_ExchangeItem(int32_t tableIndex);
    void SetExchangeCount();
    void Onclick_Exchange();
    void SetActive(bool active);

    static void Describe(Description& d);

private:
    std::vector<int32_t> AllToGive() const;
    bool IsShown(int32_t slot) const;
    void Give(int32_t slot);
};
