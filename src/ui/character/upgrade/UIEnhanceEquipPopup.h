#pragma once

#include "core/E_ENHANCE_TYPE.h"
#include "core/E_SLOT_TYPE.h"
#include "ui/character/upgrade/BaseImproveTable.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"

#include <vector>

class AttemptResult;
class UIComposeSuccessEffect;
class UIEnhanceEffect;
class UIEnhanceEquipInfos;
class UIEnhanceEquipMaterials;
class UIEnhanceFailEffect;
class UIEnhanceSuccessEffect;

/// Reinforces bracelets and the like, and composes protectors: a material of the bag goes into the item, which becomes
/// another, or is lost. It is made anew each time, and ends when it is closed.
class UIEnhanceEquipPopup : public Crafting<UIObj> {
public:
    struct EnhanceEffect {
        E_ENHANCE_TYPE type{};
        Ref<UIEnhanceEffect> enhanceEffect;

        bool IsType(E_ENHANCE_TYPE _type) const { return type == _type; }

        static void Describe(Description& d);
    };

    // From the layout

    Ref<UIEnhanceEquipInfos> mStatInfos;
    Ref<UIEnhanceEquipMaterials> mMaterialsList;
    Array<EnhanceEffect> listEnhanceEffects;
    Ref<UIEnhanceSuccessEffect> successEffect;
    Ref<UIComposeSuccessEffect> successEffect2;
    Ref<UIEnhanceFailEffect> failEffect, failEffect2; // of reinforcing, of composing
    Ref<Label> materialTitleLabel;

    void ActiveTrueUI(E_SLOT_TYPE slotType, E_ENHANCE_TYPE type, int32_t invenIndex, int32_t itemIndex);
    void DeActivateUI() override;

    bool TakesInput() const { return !IsBusy() && !isIntroPlaying; }

    void OnSelectMaterial(int32_t itemIndex, int32_t itemInvenIndex);
    void OnclickButton_Enhance();
    void OnClickClose(bool isCloseSelectItem);
    /// Puts a result away, once it shows in full.
    void Reset();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Cover(bool isBusy) override;
    void HideCharacter(int32_t);

    bool Composes() const { return currentEnhanceType == E_ENHANCE_TYPE::ComposeItem; }
    const BaseImproveTable& Table() const;
    Ref<UIEnhanceEffect> GetEnhanceEffect(E_ENHANCE_TYPE type) const;
    void PrepareReinforcing();
    void PrepareComposing();
    Routine IntroEnhanceEffect();

    void SetEnhanceButtonColor();
    void ShowRecipe();
    bool HoldsItem() const;
    bool HoldsMaterial() const;
    void LoseMaterial();

    int32_t ReasonNotToReinforce() const;
    int32_t ReasonNotToCompose() const;
    bool MayBreak() const; // in an attempt with the chosen material
    bool MissesSomething();
    void Attempt();

    void EnhanceEquipResult(int32_t result, int32_t, int32_t enhanceItemIndex, int32_t);
    void ItemComposeResult(int32_t result);
    std::pair<Ref<AttemptResult>, const char*> ResultAndClip(bool isSuccess) const;
    Routine StartEnhanceEffect(bool isSuccess, int32_t made);
    void TellOthers(int32_t made) const;

    EnhanceTable reinforcing;
    ItemComposeTable composing;
    Ref<UIEnhanceEffect> currentEnhanceEffect;
    E_ENHANCE_TYPE currentEnhanceType{};
    SELECT_ITEM_DATA selectItem{-1, false};
    int32_t selectItemIndex = -1;
    int32_t selectMaterialIndex = -1, selectMaterialInvenIndex = -1;
    bool isIntroPlaying = false;
    bool isReadyReset = true; // a result shows in full, or none does
};
