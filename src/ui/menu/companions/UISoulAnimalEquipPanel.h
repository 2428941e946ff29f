#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/character/upgrade/UIEnhanceEquipInfos.h"
#include "ui/framework/UIObj.h"
#include "ui/menu/companions/SoulAnimalTypes.h"

#include <optional>

class AnimalCam;
class AnimalEquipSlot;
class UIEquipmentInfo_new;
class UISoulAnimalEquipGrid;
class UIToolTipSub;
enum class ItemDeed;

/// Dresses a soul animal, the one that is worn or one of the bag: its helmet, saddle and gloves, what they and the
/// animal give, and the pieces that it could wear. While it shows, the character window is hidden.
class UISoulAnimalEquipPanel : public UIObj {
public:
    using ANIMAL_EQUIP_TYPE = ::ANIMAL_EQUIP_TYPE;
    using SLOT_TYPE = ::SLOT_TYPE;
    using STAT_TYPE = ::STAT_TYPE;
    using OptionLabelSet = UIEnhanceEquipInfos::BaseOptionset;

    struct TabObjectSet {
        Ref<SceneObject> root;
        Ref<Sprite> on, off;

        void SetActive(bool isActive) const;

        static void Describe(Description& d);
    };
    /// The animal that was shown last.
    struct CachedData {
        int32_t itemIndex;
        std::string name;
    };

    // From the layout

    Ref<Label> AnimalName;
    Array<OptionLabelSet> OptionLabels, EquipLabels; // what the animal gives, and its equipment
    Array<TabObjectSet> TabObjects;
    Ref<Sprite> SetOption; // there is more for a whole set
    Ref<UIToolTipSub> Tooltip;
    Ref<UISoulAnimalEquipGrid> EquipGrid;
    Ref<::AnimalCam> AnimalCam;
    Array<Ref<AnimalEquipSlot>> EquipSlots; // in the order of the sockets
    Ref<UIEquipmentInfo_new> EquipInfoPopup;

    ANIMAL_EQUIP_TYPE CurrentTab = ANIMAL_EQUIP_TYPE::HELMET;
    SLOT_TYPE PopupOpenedFrom = SLOT_TYPE::NONE;
    std::optional<CachedData> Cache;
    int32_t AnimalInvenIndex = -1; // -1 for the animal that is worn

    /// As the world shows it: some look like others.
    ITEM_FACTOR CurrentAnimal() const;
    ITEM_FACTOR RealAnimal() const;

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override;
    void ActivateUI(int32_t slotIndex, int32_t itemIndex);
    void OnClickClose();

    void OnClickTab_Helmet() { ChangeTab(ANIMAL_EQUIP_TYPE::HELMET); }
    void OnClickTab_Saddle() { ChangeTab(ANIMAL_EQUIP_TYPE::SADDLE); }
    void OnClickTab_Glove() { ChangeTab(ANIMAL_EQUIP_TYPE::GLOVE); }
    void ChangeTab(ANIMAL_EQUIP_TYPE tab);
    void OnPress_SetOption();
    void OnRelease_SetOption();

    /// The server has changed what the animal wears.
    void OnEquipEnd(int32_t result);
    void Refreash();
    void OnCloseEnhancePopup();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void Reset();
    void SetActive_CharPanel(bool isActive);
    void InternalChangeTab(ANIMAL_EQUIP_TYPE tab);
    void SetDatas(const ITEM_FACTOR& item, const ITEM_FACTOR& real);
    void SetStatTexts_Animal(const ITEM_FACTOR& real);
    void SetStatTexts_Equip(const ITEM_FACTOR& item);
    void SetTooltip(const ITEM_FACTOR& item);
    void SetEquipmetns(const ITEM_FACTOR& item);

    void OnSelectItem(ANIMAL_EQUIP_TYPE tab, SLOT_TYPE slot, int32_t itemID, int32_t invenIndex,
                      const Ref<Atlas>& atlas);
    void OnSelectItemForSlot(ANIMAL_EQUIP_TYPE equipType, const Ref<AnimalEquipSlot>& slot);
    void CloseEquipInfo();
    void DeselectAllEquipSlot();

    void Hear(ItemDeed deed, int32_t slot, int32_t item);
    void OnClickEquipButton(int32_t invenIndex, int32_t equipIndex);
    void OnClickEnhance(int32_t invenIndex, int32_t itemID);
    void OnItemInfoUpdate(int32_t itemIndex);
};
