#pragma once

#include "engine/Engine.h"

/// What the popups of one family have in common: a title, a text and a small one.
class UIPopUpBase : public Component {
public:
    Ref<Label> LBTitle, LBDesc_B, LBDesc_S;

    static void Describe(Description& d);
};
