#pragma once

#include "engine/Engine.h"

/// Buys what the stores sell for money.
class IAPManager : public Component {
public:
    static IAPManager& Instance();

    int32_t CurrBuyItemShopIndex = -1; // the purchase under way

    void Initialize();
    /// Forgets the purchase under way.
    void Reset();
    /// The number that the shop gives a product of the store; -1 for an unknown one.
    int32_t GetShopIndex(const std::string& productID) const;

    // Payment by game card: each is asked every frame until it answers true

    bool BuyGoldMoneyForMyCardInfo();
    /// Reports a paid purchase. What the payment said of it is lost with the program's end: then the server is asked to
    /// deliver whatever was paid for, so that the store does not wait for ever.
    bool BuyGoldMoneyForMyCard();
    /// The server has answered (0) that the payment may begin.
    void StartMyCardSDK(int32_t result);
    void MyCardInitData(bool success);
};
