#pragma once

#include "engine/Engine.h"

/// Draws one socket with the jewel in it. Marks in its corners come closer around a jewel.
class UIJewelSlotItemData : public Component {
public:
    Ref<Sprite> jewelIconSpr, jewelSlotSpr;
    Array<Ref<SceneObject>> jewelLocks;   // lower left, lower right, upper left, upper right
    float lockValue = 0, unlockValue = 0; // how far they are from the middle

    void Set_SlotInfo(const std::string& spriteName);
    /// Without a jewel, an empty name leaves the socket empty.
    void Set_JewelInfo(int32_t jewelIndex);
    void Set_JewelInfo(const std::string& spriteName);
    void SetItemSprite(const std::string& sprName, const Ref<Atlas>& atlas, bool isSetLocker, bool isShowLcoker);
    void SetLocker(bool isLock);
    void SetActiveLocker(bool isActive);

    static void Describe(Description& d);
};
