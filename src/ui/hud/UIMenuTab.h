#pragma once

#include "engine/Engine.h"

/// A tab of the left menu.
class UIMenuTab : public Component {
public:
    void Initialze(bool isDefaultActiveTabMeu, int32_t index); // selected or not, and which it is
    /// From its side, with the width for touches and the frame, and that of its ground.
    void Place(float x, float width, int32_t groundWidth);
    void OnClickMenuTab();

    static void Describe(Description& d);

private:
    Ref<Sprite> tabBGSpr, selectBgSpr, tabIconSpr;
    Ref<Label> tabLabel;
    int32_t currTabMenuIndex = 0;
};
