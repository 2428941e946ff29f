#pragma once

#include "ui/contents/production/UIRecipe.h"

/// The same from four letters, which go onto a sheet. It never fails, and is ready for the next at once.
class UIRecipe_LetterMix : public UIRecipe {
public:
    static constexpr int32_t BASE_ITEM = 1702;

    Ref<UIRecipeMaterialSlot> BaseSlot;
    Ref<Sprite> SpBaseMaterialGradeBG;

    void OnclickCombine() override;

    static void Describe(Description& d);

private:
    void ResetUI() override;
    void Server_RecipeCombine(int32_t workSort, int32_t inventoryslotIndex) override;
    void SetBaseItem();
    Routine SuccessAnimation();
};
