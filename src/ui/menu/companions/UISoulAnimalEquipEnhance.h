#pragma once

#include "ui/character/upgrade/UIEnhanceEquipInfos.h"
#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"
#include "ui/menu/companions/SoulAnimalTypes.h"

class UIEnhanceEffect;
class UIEnhanceFailEffect;
class UIEnhanceSuccessEffect;
class UISoulAnimalEquipGrid;

/// Reinforces a piece of a soul animal's equipment by a step, with a stone and silver. A failure destroys the piece,
/// unless the stone is a divine one.
class UISoulAnimalEquipEnhance : public Crafting<UIObj> {
public:
    // Where the piece lies; from 0 on, on the animal in that slot of the bag
    static constexpr int32_t NET_CODE_ON_EQUIPED = -1, NET_CODE_NO_ANIMAL = -2;

    using BaseOptionset = UIEnhanceEquipInfos::BaseOptionset;
    struct StatValues {
        int32_t origin, enhanced; // now, and a step higher
    };
    /// What the popup tells of a piece. It stays as it was until the result has been told.
    struct DataCache {
        int32_t itemIndex = 0;
        std::string name;
        std::vector<std::pair<STAT_TYPE, StatValues>> stats; // in the order in which they show
        int32_t improve = 0, nextEquipID = 0, nextImprove = 0;
    };
    /// One of the popup's views: the page itself, and what came of an attempt. Each moves by a clip of its own.
    struct AnimCache {
        Ref<ClipPlayer> anim;
        const char* animName;
    };

    // From the layout

    Ref<Label> AnimalName; // of the piece
    Array<BaseOptionset> BaseOptions, EnhancedOptions;
    Ref<UISoulAnimalEquipGrid> MaterialGrid;
    Ref<UIEnhanceEffect> EffectNormal;
    Ref<UIEnhanceSuccessEffect> EffectSuccess;
    Ref<UIEnhanceFailEffect> EffectFail;
    Ref<SceneObject> EffectLight; // flashes when the result is known

    bool ForceCloseFlag = false; // the window behind it has closed: it goes as soon as the player has seen the result

    void Initialize(int32_t depth) override;
    using UIObj::ActivateUI;
    void ActivateUI(int32_t animalInvenIndex, int32_t equipInvenIndex, int32_t itemID);
    void ActivateUI(SLOT_TYPE slotType, int32_t animalInvenIndex, int32_t equipInvenIndex, int32_t itemID);

    /// An attempt is under way, or its result is not told in full.
    bool OnEnhance() const { return sending || (IsBusy() && !isSeen); }
    void OnClickButton_Close();
    void OnClickButton_Enhance();
    void OnClickDeselect();
    void OnClickButton_EffectBack(); // puts a result away
    void OnclickButton_FailBack();   // and closes the popup

    /// The server has tried it: without success for 0. Below that it has refused.
    void OnEnhanceResult(int32_t result, int32_t animalIndex, int32_t equipIndex, int32_t enhancedIndex);
    void OnEnhanceRefused();
    /// Where in the bag the reinforced piece lies.
    void SetNextEquipIndex(int32_t equipIndex);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Cover(bool isBusy) override;
    void Close();

    void Refreash();
    void SetCacheDatas(int32_t itemID);
    void SetOptionLabels();
    void ListMaterials();
    void OnItemInfoUpdate(int32_t);
    void OnSelectMaterial(int32_t invenIndex);
    void SelectMaterial(int32_t slot);
    void SetEnhanceButtonSprite();

    bool IsWorn() const { return ItemSlotType == SLOT_TYPE::EQUIPMENT; } // by an animal
    int32_t Socket() const;
    SELECT_ITEM_DATA Place() const;
    int32_t ReasonNotToEnhance() const;
    void Attempt();
    Routine NetworkSendAnimal();
    void SetItemFactor(int32_t animalIndex, int32_t equipIndex, int32_t enhancedIndex);

    enum View { Normal, Success, Failure };
    AnimCache AnimOf(View view) const;
    void ShowView(View shown);
    Routine ShowAttempt();
    void TellResult();
    void OnEnhanceResult_Success();
    void OnEnhanceResult_Fail();
    void OnEnhanceEnd();

    DataCache CachedData;
    SLOT_TYPE ItemSlotType = SLOT_TYPE::NONE;
    int32_t AnimalInvenIndex = NET_CODE_NO_ANIMAL;
    int32_t EquipInvenIndex = -1, NextEquipInvenIndex = -1;
    int32_t EquipIndex = -1; // the piece's item
    int32_t SelectedMaterialSlot = -1, SelectedMaterialIndex = -1;
    engine::RunningRoutine sending;                         // waits until the connection is free
    bool isSuccess = false, isTold = false, isSeen = false; // the result
};
