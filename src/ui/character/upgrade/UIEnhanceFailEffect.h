#pragma once

#include "ui/character/upgrade/AttemptResult.h"

/// What a failure has left of an item.
class UIEnhanceFailEffect : public AttemptResult {
public:
    // From the layout

    Ref<SceneObject> slotRoot;
    Ref<Label> beforeLabel, afterLabel, discLable;
    Ref<Sprite> titleSptire;

    void SetUI(int32_t result, E_SLOT_TYPE slotType, int32_t itemIndex); // 0: it is gone, 2: it stays
    void SetComposeUI(int32_t beforeItemIndex, int32_t afterItemIndex);
    void Tell(int32_t item, const std::string& before, const std::string& after, int32_t what, bool isLeft);

    static void Describe(Description& d);
};
