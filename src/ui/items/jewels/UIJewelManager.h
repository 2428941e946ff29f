#pragma once

#include "ui/framework/Crafting.h"
#include "ui/framework/UIObj.h"

class UIJewelAfterInfo;
class UIJewelInfo;
class UIJewelScrollView;
class UIJewelSlotInfo;

/// The sockets of one item: jewels of the bag go into them, and come out again. A pet has one, for jewels of its own.
class UIJewelManager : public Crafting<UIObj> {
public:
    // From the layout

    Ref<Label> equipItemNameLb;
    Ref<Sprite> equipItemSpr, equipItemGradeSpr;
    Ref<SceneObject> isEquipObj; // shown for what is worn
    Ref<UIJewelInfo> jewelInfo;
    Ref<UIJewelAfterInfo> nextInfo;
    Ref<Label> lb_NeedSelectSlot, scrollViewTitle;
    Ref<UIJewelScrollView> jewelScrollView;
    Array<Ref<UIJewelSlotInfo>> jewelSlotInfo, petJewelSlotInfo;
    Ref<SceneObject> specialOptionObj; // what high jewels do for a weapon
    Ref<Label> specialOptionLabel;
    Array<Ref<Label>> Lb_OptionName, Lb_OptionValue; // what the item can do, a row each
    Ref<SceneObject> BlockObj;                       // keeps fingers off while the server is asked

    SELECT_ITEM_DATA selectItem{-1, false};
    ITEM_FACTOR shownItem;              // as it was when it was last looked at
    int32_t selectedItemJewelSlot = -1; // the chosen socket
    int32_t extractJewelSlot = -1;      // the one whose jewel comes out

    void Initialize(int32_t depth) override;
    void ActivateUI() override;
    void DeActivateUI() override { OnClose(); }
    void OnClose();

    void set_SelectItem(bool isEquip, int32_t slot);
    ITEM_FACTOR Get_SelectedItem() const { return selectItem.GET_ITEM_FACTOR(); }
    int32_t Get_SelectedJewelSlot() const { return selectedItemJewelSlot; }
    bool IsSocketFree() const; // the chosen one

    void OnClick_JewelSlot(const Ref<SceneObject>& slot); // by the first digit in its name
    void OnClick_Jewel(int32_t invenSlot, int32_t itemIndex, int32_t row);
    void Set_CloseJewelInfo();
    /// False when it does not fit, or the request did not go out.
    bool set_JewelInstall(int32_t installSlotIndex, int32_t jewelInvenSlotIndex);
    void OnClick_JewelExtract(int32_t extractSlot);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Cover(bool isBusy) override;

    bool TakesPetJewel() const;
    int32_t JewelIn(int32_t socket) const;
    const Array<Ref<UIJewelSlotInfo>>& Rows() const { return TakesPetJewel() ? petJewelSlotInfo : jewelSlotInfo; }

    bool ShowItem();
    bool IsGone();
    void ShowSockets(bool atOnce);
    void ShowAbilities();
    void SetSpecialOptionUI();
    std::string JewelLine(int32_t socket) const;

    void selectSlot(int32_t jewelSlotIndex);
    void set_SelectSlotIndex(int32_t index);
    void ShowJewels();

    void onClick_ExtractConfirm();
    void onClick_ExtractCancel();
    void TakeOut();

    void refresh_Info(int32_t result);
    void refresh_PetJewelInfo(int32_t result);
    void Refresh();
    Routine PlayPetJewelEquipEffect();
    void StopPetJewelEffect();

    Ref<SceneObject> petJewelEquipEffect;
    engine::RunningRoutine petJewelEffectCoroutine;
};
