#pragma once

#include "engine/Engine.h"

class UIPartyDefault;

/// Holds the one popup about parties that a panel has opened.
class UIPartyCreate : public Component {
public:
    Ref<UIPartyDefault> defaultPartySetting; // missing while none is open

    /// In the place of the one that is open. The types are those of UIPartyDefault.
    void CreatePartyCreatePopup(int32_t mainType, int32_t subType, bool isPartyOwner);
    void ClosePartyCreatePopup();

    static void Describe(Description& d);
};
