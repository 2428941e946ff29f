#pragma once

#include "engine/Engine.h"

#include <string>

/// Something that will be auctioned, in the notice of a raid's step.
class UIRaidPreviewItem : public Component {
public:
    Ref<Sprite> ItemIcon, ItemGradeSlot;
    Ref<Label> ItemNameLabel, ItemCountLabel;

    void SetRaidPreviewItem(int32_t itemIndex, const std::string& iconName, const std::string& slotName,
                            const std::string& itemName, const std::string& itemCount);

    static void Describe(Description& d);
};
