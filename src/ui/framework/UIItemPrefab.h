#pragma once

#include "engine/Engine.h"

/// An item's icon. One that cannot be selected takes no touch and has no frame for it.
class UIItemPrefab : public Component {
public:
    bool IsSelectItem = true;
    Ref<Sprite> UPSelect, UPIcon;

    static void Describe(Description& d);

private:
    void Created() override;
};
