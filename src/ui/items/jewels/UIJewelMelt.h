#pragma once

#include "ui/framework/Crafting.h"

enum class MELT_TYPE : int32_t { NORMAL_MELT, SUPER_MELT }; // the second for great jewels, with a dragon ball

/// Polishes a jewel of the bag into one of the next step, or into dust.
class UIJewelMelt : public Crafting<Component> {
public:
    // From the layout

    Ref<ClipPlayer> animMelt, animMeltSuccess, animMeltFail, animMeltFail02; // the window and what came of it
    Ref<Sprite> sprJewel, sprJewelSlot, sprJewelSkill;
    Ref<Label> lbMeltCost, lbJewelAmount, lbStoneAmount;
    Ref<Sprite> sprMaterial, sprMaterialSlot;
    Ref<Sprite> sprJewelSuccess, sprJewelSuccessSlot, sprJewelSuuccessSkill;
    Ref<Label> LbjewelSuccessLvFrom, LbjewelSuccessLvTo, LbSpecialOption;
    Ref<Sprite> sprJewelFail; // the dust
    Ref<Sprite> sprJewelFailIcon, SprJewelFailSkill;
    Array<Ref<Sprite>> rays; // take the jewel's colour
    Ref<SceneObject> superEffectObj;
    Ref<SceneObject> BlockObj; // over what cannot be pressed meanwhile

    int32_t jewelItemIndex = 0;
    int32_t jewelInvenSlotIndex = -1;
    MELT_TYPE meltType = MELT_TYPE::NORMAL_MELT;

    void Init();
    /// The jewel in that slot of the bag.
    void ActivateUI(int32_t jewelSlotIndex);
    void DeActivateUI();

    void OnClick_Melt();
    void OnClick_CloseResultPop();
    void Close();
    void OnClick_ForceClose();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Cover(bool isBusy) override;

    std::span<const int32_t> Materials() const;
    int32_t Refusal() const;
    void ShowMaterial();

    void OnRaised(int32_t result);
    void Set_Result(int32_t result, ITEM_FACTOR resultItem);
    void Set_Result(int32_t result);
    Routine Process_Success(int32_t jewel);
    Routine Process_Fail();
    Routine Suspense();
    Routine ShowResult(Ref<ClipPlayer> result, const char* clip);
    int32_t NextJewel() const;
    void Restart();
};
