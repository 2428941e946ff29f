#pragma once

#include "engine/Engine.h"

class UIJewelManager;

/// One socket, with the jewel in it and what that does.
class UIJewelSlotInfo : public Component {
public:
    // From the layout

    Ref<UIJewelManager> jewelManager;
    Ref<Sprite> jewelLcokSpr; // the socket, in the colour of the jewels that it takes
    Ref<Sprite> jewelItemSpr;
    Ref<Label> jewelNameLb, jewelOptionLb, SpecialOptionLabel;
    Ref<ClipPlayer> jewelLock; // has what plays when a jewel goes in and comes out
    Ref<SceneObject> selectObj, extractBtn;
    Array<Ref<SceneObject>> jewelEffectsObj; // the light around a jewel, and that of the higher steps
    Array<Ref<Sprite>> jewelEffects;         // takes the jewel's colour

    int32_t socketSlotIndex = 0;
    int32_t currentJewelIndex = 0; // 0 for none

    /// As it is, without a motion.
    void setBasicInfo(int32_t slotIndex, int32_t initJewel, const std::string& ability);
    /// As it becomes.
    void set_JewelInfo(int32_t jewelIndex, const std::string& ability);
    void set_SelectObj(bool active);
    void OnClick_Extract();

    static void Describe(Description& d);

private:
    void ShowJewel(int32_t jewelIndex, const std::string& ability);
    void ShowLight(int32_t jewelIndex);
    void SetSpecialOptionUI();
};
