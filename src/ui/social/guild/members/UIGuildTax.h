#pragma once

#include "engine/Engine.h"

/// The button that opens the payment of members.
class UIGuildTax : public Component {
public:
    void OnClickOpenTaxPaymentPopupButton();

    static void Describe(Description& d);
};
