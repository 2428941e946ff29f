#pragma once

#include "engine/Engine.h"

/// Lets developers try the card payment and the attribution service by hand.
class UI_TestButtons : public Component {
public:
    void OnInitMyCard();
    void OnMyCardBuy();
    void OnInitAppsFlyer();
    void OnInitNCafe(); // logs a signed form

    static void Describe(Description& d);
};
