#pragma once

#include "engine/Engine.h"

/// A key that uses an item.
class UIItemHotBtn : public Component {
public:
    Ref<SceneObject> LockUsePotion; // shown while it may not be used

    void CantUsePotion(float fTime);
    void SetActiveLockUsePoionIcon(bool isActive);
    void SetActiveLockUsePoionIcon2(bool isActive);
};
