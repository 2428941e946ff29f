#pragma once

#include "engine/Engine.h"

#include <string>

/// One kind of buff in a boss's row. It shows while the boss has any of it.
class UIBuffSlot : public Component {
public:
    Ref<Sprite> mIcon;
    Ref<Label> countLabel;
    int32_t mIndex = 0, mCount = 0;

    void Set(int32_t index);
    void UpdateCount(bool isAdd);
    void Reset();

    static void Describe(Description& d);

private:
    static std::string GetIconName(int32_t index);
    void Show(int32_t count);
};
