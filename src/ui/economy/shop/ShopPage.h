#pragma once

#include "engine/Engine.h"

class UIShop;

/// A shop behind one of the shop window's doors. It has doors to the others.
class ShopPage : public Component {
public:
    void OnClick_BackButton();
    void Onclick_SilverShop();

    static void Describe(Description& d);

protected:
    Ref<UIShop> ownerPage;
};
