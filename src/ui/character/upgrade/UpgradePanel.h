#pragma once

#include "ui/framework/Crafting.h"
#include "ui/framework/UIObjContents.h"

#include <string>
#include <vector>

class UICharacterEnhanceScrollView;
class UIEquipmentInfo_new;
class UIInven_EffectEnhance;

/// A page of the equipment tab where a material of the bag makes one item better. It holds the item, lists the
/// materials, counts what it takes, asks, waits, and tells the result on a card. The tab empties it, gives it the item,
/// and shows it. Nothing is used up but the chosen material, as it lies in the bag at the press.
///
/// A page says only what is its own: the operations without a body, and the event that brings its answer.
class UpgradePanel : public Crafting<UIObjContents> {
public:
    // From the layout

    Ref<UICharacterEnhanceScrollView> ScrollView_Material;
    Ref<UIEquipmentInfo_new> CurrSelectItemInfo; // beside the page
    Ref<Sprite> BodyIcon, BodyGeadeEdge, ShopIcon;
    Ref<Label> EquipmentLabel, ImproveLabel, NeedLevel;
    Ref<Sprite> MaterialIcon, MaterialGeadeEdge;
    Ref<Label> NeedMaterialCount, EnhanceCostLabel;
    Ref<Button> EnhanceButton, ExitButton;
    Ref<SceneObject> BlockObj; // covers the page while it is busy
    Ref<Sprite> ResultItemIcon, WhiteBg;
    Ref<UIInven_EffectEnhance> EnhanceResult;

    SELECT_ITEM_DATA selectItem{-1, false};
    ITEM_FACTOR tempEquipInfo; // that item, as it was when it was last looked at
    int32_t currMaterialIndex = -1;
    int32_t AvatarInfo_Inven_Material_Index = -1; // the slot that was tapped,
    ITEM_FACTOR chosenMaterial;                   // and what lay there
    int32_t needMaterialCount = 0;

    void InitializeContents() override;
    void Reset(int32_t) override; // empties it
    void OnSelectInvenItem(const SELECT_ITEM_DATA& item);
    void OnSelectInvenItem_Material(int32_t itemIndex, int32_t row, int32_t invenSlot);

    void OnClickEquipIcon();
    virtual void OnClickMaterialIcon();
    void OnClickEnchanceBtn();
    void OnClickExit();

    static void Describe(Description& d);

protected:
    // What a page says of its own

    virtual int32_t ListType() const = 0; // of the list's Initialize
    virtual void ListMaterials() = 0;
    /// How many of a material it takes; -1 when that one does not serve.
    virtual int32_t Need(int32_t material) const = 0;
    virtual int32_t Cost() const = 0; // in silver
    /// Why it cannot be done now; a text, 0 when it can.
    virtual int32_t Refusal() const = 0;
    /// Sends the request, with a slot of the bag for each piece of material; 0 when it did not go out.
    virtual int32_t Ask(std::vector<int32_t> material) = 0;
    virtual void FillCard(bool isSuccess) = 0; // there is one

    // What only some pages have

    /// What the next attempt uses up, as it lies in the bag now; none when it has gone.
    virtual std::vector<int32_t> MaterialSlots() const;
    /// What he should know before, as a question.
    virtual std::string Regret() const { return {}; }
    virtual std::string WhyTooFew(int32_t /*need*/) const { return {}; }
    /// Shows so many more of a material in the list, or fewer.
    virtual void ChangeShown(int32_t /*material*/, int32_t /*by*/) {}
    /// Whether the next attempt takes the same material again.
    virtual bool StaysChosen() const { return true; }
    virtual std::string LevelText(int32_t level) const; // of the first tier
    virtual void ShowItem();
    virtual void ShowMaterial();
    virtual void CheckActiveEnhanceBtn(); // the price and the press
    virtual void CloseReseut();           // the card was put away

    // What a page may need

    void OnServer_EnhanceResult(int32_t result);
    std::string NeededLevel(int32_t itemIndex) const;
    Routine Suspense(); // before anything is told
    void Refill();      // lists the bag anew, and keeps the material if there is enough left
    void ShowInfo();    // tells everything about the item, beside the page
    void LookAgain();   // the item and the bag have changed
    void ShowResult();  // the card; the page behind it is ready for the next attempt

    void Shown() override;
    void Cover(bool isBusy) override;

private:
    bool IsReady(); // says what it lacks
    void UseMaterial(ITEM_FACTOR piece);
    void Attempt(std::vector<int32_t> material);
    void SetAside(int32_t material, int32_t count, int32_t slot);
    void Release();
    void FollowBag();
    Routine Direction_Result(int32_t result);
};
