#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "data/RECIPE_INFO.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <vector>

class UIRecipeMaterialSlot;
class UIRecipe_EquipItemList;

/// Makes an item by a recipe, of materials that are counted and maybe a piece of equipment, which the player chooses.
class UIRecipe : public Crafting<UISubPopupBase> {
public:
    // From the layout

    Ref<ClipPlayer> AniRecipe;                              // its clips: a new view, the answer, a success, a failure
    Array<Ref<UIRecipeMaterialSlot>> uIRecipeMaterialSlots; // the seventh is for equipment
    Array<Ref<Sprite>> ArrSpMaterialGradeBG;
    Ref<SceneObject> ObjMaterial, ObjRate, ObjCombineButton, ObjClose, ObjCompleteBlock, Obj_ResultSuccess,
        Obj_ResultFail;
    Array<Ref<Sprite>> localTextSprite;
    Ref<Sprite> SpResultItemGradeBG, SpResultItemIcon;
    Ref<Label> LbRate;
    Ref<UIRecipe_EquipItemList> equipMaterialItemList;
    Ref<SceneObject> equipMaterialChangeButtonObj;

    RECIPE_INFO recipeInfo;
    std::vector<std::string> animationName;
    bool _isImpossibleCombine = false; // the equipment is missing, or not chosen yet
    bool _isEnoughmaterial = false;
    bool _isEnoughRecipe = false;
    std::vector<SELECT_ITEM_DATA> selectEquipItems; // would do for the recipe
    std::vector<SELECT_ITEM_DATA> verifiedItems;    // and are improved far enough
    SELECT_ITEM_DATA selectEquipItem{-1, false};
    int32_t resultItemIndex = 0;

    virtual void Init();
    void ActivateUI(int32_t recipe);
    void DeActivateUI();
    void OnclickClose() { DeActivateUI(); }
    void OnSelectEquipItem(const SELECT_ITEM_DATA& item);
    void OnClickEquipMaterialChange();
    virtual void OnclickCombine();
    void OnclickCombineComplete();

    static void Describe(Description& d);

protected:
    virtual void ResetUI();
    virtual void Server_RecipeCombine(int32_t workSort, int32_t inventoryslotIndex);
    int32_t Held(int32_t place) const; // of a material that counts
    void StartCombine();
    void PlayClip(size_t clip);
    Routine WaitForClip(size_t clip);
    void Cover(bool isBusy) override;
    void ShowMaterial(int32_t place, int32_t item);
    /// Why nothing can be made now; 0 when it can.
    int32_t MissingMaterial() const;

private:
    void Shown() override;
    void Hidden() override;

    void ShowCounted(int32_t place);
    void ShowEquipment(int32_t place);
    void ShowCandidates(int32_t place, int32_t item);
    int32_t NamedSlot() const;
    int32_t HeightImproveFromList() const;
    void ChooseEquipment();
    void refreshRecipeSuccessInfo();
    bool HasJewel() const;
    void SetResultCombine(int32_t worksort);
    Routine SuccessAnimation();
    Routine FailAnimation();

    ITEM_FACTOR chosen; // the equipment, as it was then
};
